import {copyFields, readEach, type Wire, type WireKeys} from './record'

/** A subject that the member can choose for a message to the customer service. */
export interface TicketCategory {
  id?: number | string
  name?: string
}

export const buildTicketCategoryFromJson = (category: Wire): TicketCategory =>
  copyFields<TicketCategory>({}, category, {texts: {name: 'name'}, asSent: {id: 'id'}})

/** A success story about the service. */
export interface Testimony {
  id: number
  date?: string
  message?: string
  /** The author's name. */
  nom?: string
  /** The author's member name. */
  pseudo?: string
}

export const buildTestimonyFromJson = (testimony: Wire): Testimony =>
  copyFields<Testimony>({id: Number(testimony.id)}, testimony, {
    texts: {date: 'date', message: 'message', nom: 'nom', pseudo: 'pseudo'},
  })

export interface InterviewQuestion {
  question?: string
  answer?: string
  order?: number
}

/** An interview with a couple that met on the app. */
export interface Interview {
  id: number
  order: number
  title?: string
  subtitle?: string
  minipic?: string
  resume?: string
  temoin?: string
  temoinDescription?: string
  pictures?: unknown
  questions: InterviewQuestion[]
}

const buildQuestion = (wire: Wire) =>
  copyFields<InterviewQuestion>({}, wire, {
    texts: {question: 'question', answer: 'answer'},
    numbers: {order: 'order'},
  })

const INTERVIEW: WireKeys<Interview> = {
  texts: {
    title: 'title',
    subtitle: 'subtitle',
    minipic: 'minipic',
    resume: 'resume',
    temoin: 'temoin',
    temoinDescription: 'temoin_desc',
  },
  asSent: {pictures: 'pictures'},
}

export function buildInterviewFromJson(wire: Wire): Interview {
  const questions = readEach(wire.questions ?? [], buildQuestion)
  return copyFields<Interview>({id: Number(wire.id), order: Number(wire.order), questions}, wire, INTERVIEW)
}
