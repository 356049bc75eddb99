/*
 * Provides the English legal notice as three sections, publisher, publication director and host,
 * in the section shape that the charters use. Almost every value is a {{...}} name, so the module
 * carries only labels and order, while company and host details come from whatever fills the names
 * in.
 */
import type {LegalSection} from '../legalText'

/**
 * Each entry stands for one line of the notice. The first entry of sections 1 and 3 puts the name
 * in title and leaves content empty; the other entries do the reverse, so a renderer has to cope
 * with either half being an empty string. Labels such as "Fax:" are fixed text, so an empty value
 * would still leave its label showing.
 */
export const text: LegalSection[] = [
  {
    title: '1. Publisher of the site',
    data: [
      {title: '{{name}} {{form}} – {{brand}}', content: ''},
      {title: '', content: '{{form}} with a share capital of {{capital}}'},
      {title: '', content: '{{street}}, {{town}}'},
      {title: '', content: 'Trade register: {{register}}'},
      {title: '', content: '(VAT number {{vat}})'},
      {title: '', content: 'Represented by {{representative}}'},
      {title: '', content: 'Customer service: {{phone}}'},
      {title: '', content: 'E-mail: {{contactMail}}'},
    ],
  },
  {title: '2. Publication director', data: [{title: '', content: '{{director}}'}]},
  {
    title: '3. Host',
    data: [
      {title: '{{hostName}}', content: ''},
      {title: '', content: '{{hostForm}}'},
      {title: '', content: 'Trade register: {{hostRegister}}'},
      {title: '', content: '{{hostAddress}}'},
      {title: '', content: 'Telephone: {{hostPhone}}'},
      {title: '', content: 'Fax: {{hostFax}}'},
    ],
  },
]
