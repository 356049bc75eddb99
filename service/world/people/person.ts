import type {Look} from '../drawing/portrait'
import type {SceneName} from '../drawing/scenes'
import type {Member, OwnAnswers, WishedAnswers} from '../types'

/** A member as written down by hand; `members.ts` fills in what follows from it. */
export interface Person
  extends Pick<Member, 'handle' | 'id' | 'name' | 'sex' | 'origin' | 'languages' | 'words' | 'presence'>,
    Partial<Pick<Member, 'membership' | 'photosPrivate'>> {
  age: number
  /** "MM-DD", or the day on which the service starts. */
  birthday: string
  /** As in towns.ts. */
  town: string
  /** By question, see questions.ts. */
  says?: Record<number, string>
  /** How much faith shapes the day: 1 much, 2 some, 3 little. */
  faith: 1 | 2 | 3
  me: OwnAnswers
  you?: WishedAnswers
  look: Look
  /** Where each photo was taken, the main one first. */
  photos: SceneName[]
  /** Days since signing up. */
  joined: number
}
