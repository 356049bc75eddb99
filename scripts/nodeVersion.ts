/*
 * Ends with code 1 if Node is older than package.json demands.
 */
import {engines} from '../package.json'

const needed = engines.node.replace('>=', '')
const {node} = process.versions

// Compared as numbers, 20.9.0 comes before 20.10.0; as plain text it would come after.
if (node.localeCompare(needed, 'en', {numeric: true}) < 0) {
  console.error(`Node ${needed} or later is needed, and this is Node ${node}. Install it from https://nodejs.org.`)
  process.exit(1)
}
