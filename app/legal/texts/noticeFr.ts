/*
 * Gives the French legal notice with the three sections and the {{...}} names of the English and
 * Spanish ones. An entry added or removed here needs the same edit in the other two, because each
 * array is written out in full and shares no structure beyond the type.
 */
import type {LegalSection} from '../legalText'

/**
 * Labels follow French spacing, with a space before the colon, as in "Fax :", so a label copied
 * from another language needs adapting. The host names have their own prefix: {{register}} is the
 * publisher's registration and {{hostRegister}} the host's. Swapping them would still compile,
 * since both are just characters in a string.
 */
export const text: LegalSection[] = [
  {
    title: '1. Éditeur du site',
    data: [
      {title: '{{name}} {{form}} – {{brand}}', content: ''},
      {title: '', content: '{{form}} au capital de {{capital}}'},
      {title: '', content: '{{street}}, {{town}}'},
      {title: '', content: 'Registre du commerce : {{register}}'},
      {title: '', content: '(TVA intracommunautaire {{vat}})'},
      {title: '', content: 'Représentée par {{representative}}'},
      {title: '', content: 'Service client : {{phone}}'},
      {title: '', content: 'E-mail : {{contactMail}}'},
    ],
  },
  {title: '2. Direction de la publication', data: [{title: '', content: '{{director}}'}]},
  {
    title: '3. Hébergeur',
    data: [
      {title: '{{hostName}}', content: ''},
      {title: '', content: '{{hostForm}}'},
      {title: '', content: 'Registre du commerce : {{hostRegister}}'},
      {title: '', content: '{{hostAddress}}'},
      {title: '', content: 'Téléphone : {{hostPhone}}'},
      {title: '', content: 'Fax : {{hostFax}}'},
    ],
  },
]
