/*
 * Finds questions by id and puts them, with the names of their groups, into the reader's language;
 * an unknown question or group gives an empty text.
 */
import {questionGroups, questions} from '../world/questions'
import {say} from '../world/texts'

export const questionText = (id: number, language: string) => {
  const question = questions.find(question => question.id === id)
  return question ? say(question.sentence, language) : ''
}

export const questionList = (language: string) =>
  questions.map(({id, group}) => {
    // The inner `id` is the group's and hides the question's.
    const theme = questionGroups.find(({id}) => id === group)
    return {
      id,
      sentence: questionText(id, language),
      group: {id: group, name: theme ? say(theme.name, language) : ''},
    }
  })
