import {copyFields, type Wire} from './record'

/** A subject that the member can choose for a message to the customer service. */
export interface TicketCategory {
  id?: number | string
  name?: string
}

export const buildTicketCategoryFromJson = (category: Wire): TicketCategory =>
  copyFields<TicketCategory>({}, category, {id: 'id', name: 'name'})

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
    date: 'date',
    message: 'message',
    nom: 'nom',
    pseudo: 'pseudo',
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

export const buildInterviewFromJson = (interview: Wire): Interview =>
  copyFields<Interview>(
    {
      id: Number(interview.id),
      order: Number(interview.order),
      questions: ((interview.questions ?? []) as Wire[]).map(question =>
        copyFields<InterviewQuestion>({}, question, {question: 'question', answer: 'answer', order: 'order'}),
      ),
    },
    interview,
    {
      title: 'title',
      subtitle: 'subtitle',
      minipic: 'minipic',
      resume: 'resume',
      temoin: 'temoin',
      temoinDescription: 'temoin_desc',
      pictures: 'pictures',
    },
  )
