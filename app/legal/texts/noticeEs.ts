/*
 * Gives the Spanish legal notice, entry for entry in the order of the English one and with the
 * same {{...}} names. Only the labels and headings are translated, so one set of company and host
 * values can serve both languages.
 */
import type {LegalSection} from '../legalText'

/**
 * {{form}} appears twice in section 1, after the name and before the share capital, so a
 * replacement that stops at the first match per string still works here, but one that handles only
 * the first match in the whole notice would not. The parentheses around the VAT entry are part of
 * the text, and the value goes inside them.
 */
export const text: LegalSection[] = [
  {
    title: '1. Editor del sitio',
    data: [
      {title: '{{name}} {{form}} – {{brand}}', content: ''},
      {title: '', content: '{{form}} con un capital de {{capital}}'},
      {title: '', content: '{{street}}, {{town}}'},
      {title: '', content: 'Registro mercantil: {{register}}'},
      {title: '', content: '(IVA intracomunitario {{vat}})'},
      {title: '', content: 'Representada por {{representative}}'},
      {title: '', content: 'Atención al cliente: {{phone}}'},
      {title: '', content: 'Correo electrónico: {{contactMail}}'},
    ],
  },
  {title: '2. Dirección de la publicación', data: [{title: '', content: '{{director}}'}]},
  {
    title: '3. Alojamiento',
    data: [
      {title: '{{hostName}}', content: ''},
      {title: '', content: '{{hostForm}}'},
      {title: '', content: 'Registro mercantil: {{hostRegister}}'},
      {title: '', content: '{{hostAddress}}'},
      {title: '', content: 'Teléfono: {{hostPhone}}'},
      {title: '', content: 'Fax: {{hostFax}}'},
    ],
  },
]
