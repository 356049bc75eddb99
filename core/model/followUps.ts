import type {Answer} from './answers'
import {VALUE_KEEP_ON_MYSELF} from './answerTables'
import type {ProfilInfo} from './profilInfo'

const NEVER_MARRIED = 1
const NO_CHILDREN = 0
const PRAYER = 4

/** The answers that lead to further questions: those of a profile, or the ids in a form. */
interface Leading {
  marital?: unknown
  hasChild?: unknown
  religiousPractice?: unknown
}

const idsOf = (given: unknown) =>
  [given]
    .flat()
    .map(one => (one && typeof one === 'object' ? (one as Answer).id : one))
    .filter(id => id !== undefined && id !== null && id !== '')
    .map(Number)

/** Leads to the number of children. One that was given without a marital status stands on its own. */
export function mayHaveChildren({marital, hasChild}: Leading) {
  const [status] = idsOf(marital)
  if (status === undefined) return idsOf(hasChild).length > 0
  return status !== NEVER_MARRIED && status !== VALUE_KEEP_ON_MYSELF
}

/** Leads to the children's age, and to whether the partner accepts them. */
export function hasChildren(answers: Leading = {}) {
  const [number = NO_CHILDREN] = idsOf(answers.hasChild)
  return mayHaveChildren(answers) && number !== NO_CHILDREN && number !== VALUE_KEEP_ON_MYSELF
}

/** Leads to how often the member prays. */
export const prays = ({religiousPractice}: Leading = {}) => idsOf(religiousPractice).includes(PRAYER)

/**
 * What others may read of a member's answers and wishes. An answer is kept when the one that led to its question becomes
 * private, but it would give that one away.
 */
export function toldAnswers(me?: ProfilInfo, you?: ProfilInfo) {
  const isParent = hasChildren(me)
  return {
    me: me && {
      ...me,
      hasChild: mayHaveChildren(me) ? me.hasChild : null,
      childrenAge: isParent ? me.childrenAge : null,
      practiceSalat: prays(me) ? me.practiceSalat : null,
    },
    you: you && {...you, acceptingMyChildren: isParent ? you.acceptingMyChildren : null},
  }
}
