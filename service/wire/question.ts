import {questionGroups, questions} from '../world/questions'

type Texts = (typeof questionGroups)[number]['name']

const textIn = (texts: Texts, language: string) => texts[language as keyof Texts] ?? texts.en

export const questionText = (id: number, language: string) => {
  const question = questions.find(question => question.id === id)
  return question ? textIn(question.sentence, language) : ''
}

export const questionList = (language: string) =>
  questions.map(({id, group}) => {
    const theme = questionGroups.find(({id}) => id === group)
    return {
      id,
      sentence: questionText(id, language),
      group: {id: group, name: theme ? textIn(theme.name, language) : ''},
    }
  })
