import {readdirSync} from 'node:fs'
import path from 'node:path'
import {startPhone} from './phone'

// The app starts once; every file in steps/ is a feature's part of the walk, and `-t` picks one by its name.
startPhone()

const steps = path.join(__dirname, 'steps')
for (const file of readdirSync(steps).sort()) {
  describe(path.parse(file).name, () => {
    require(path.join(steps, file))
  })
}
