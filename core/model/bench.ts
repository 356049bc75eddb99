/*
 * Times the model builders on sample data and returns each duration next to a limit in
 * milliseconds. Nothing is judged here: comparing `ms` with `limit` is left to the caller.
 */
import {buildProfilFromJson, buildSimpleProfileFromJson} from './profile'
import type {Wire} from './record'
import {sampleLists, sampleProfile} from './sampleProfile'

/**
 * The names in `benchModels` spell this number out, so they have to change with it.
 */
const MEMBERS = 1000
const ROUNDS = 10

/** The fastest of several rounds, since other work of the machine can only make one slower. */
function measure(build: () => unknown) {
  const rounds = Array.from({length: ROUNDS}, () => {
    const start = performance.now()
    for (let count = 0; count < MEMBERS; count += 1) build()
    return performance.now() - start
  })
  return Math.min(...rounds)
}

export const benchModels = (): {name: string; ms: number; limit: number}[] => [
  {
    name: '1,000 member records into models',
    ms: measure(() => buildSimpleProfileFromJson(sampleProfile.data.CONTENT.USER as Wire)),
    limit: 50,
  },
  {
    name: '1,000 whole profiles, with answers and wishes',
    ms: measure(() => buildProfilFromJson(sampleProfile, sampleLists)),
    limit: 100,
  },
]
