import type {ContentType} from '#/core/config/address'
import {objectToFormData, writeFields} from '#/core/config/encoding'
import {type LocalFile, pictures} from '#/platform/photos/pictures'

/** What a request carries, written out, with the content type that belongs to it. */
export interface RequestBody {
  contentType: ContentType
  data: string | FormData
  hasFiles?: boolean
}

const FORM = 'application/x-www-form-urlencoded'
const MULTIPART = 'multipart/form-data'

/** Fields in order, nested ones as `name[field]`; undefined fields are left out, null ones sent empty. */
export const formBody = (record: object): RequestBody => formText(writeFields(record, 'escaped'))

/** The same with the names' brackets bare. */
export const rawFormBody = (record: object): RequestBody => formText(writeFields(record, 'bare'))

/** A text that is in `name=value` form already. */
export const formText = (data: string): RequestBody => ({contentType: FORM, data})

export const jsonBody = (record: object): RequestBody => ({
  contentType: 'application/json',
  data: JSON.stringify(record),
})

/** No content, under a content type that is not the usual JSON one. */
export const emptyBody = (kind: 'form' | 'multipart'): RequestBody => ({
  contentType: kind === 'form' ? FORM : MULTIPART,
  data: '',
})

type Part = [name: string, value: string | number | boolean | LocalFile | undefined]

const isFile = (value: Part[1]): value is LocalFile => typeof value === 'object'

/** Parts in order; an undefined one is left out. */
export async function multipartBody(parts: Part[]): Promise<RequestBody> {
  const data = new FormData()
  for (const [name, value] of parts) {
    if (isFile(value)) data.append(name, await pictures.part(value))
    else if (value !== undefined) data.append(name, String(value))
  }
  return {contentType: MULTIPART, data, hasFiles: parts.some(([, value]) => isFile(value))}
}

/** A whole record as parts: nested fields as `name[field]`, absent ones as empty texts. */
export const multipartRecord = (record: object): RequestBody => ({
  contentType: MULTIPART,
  data: objectToFormData(record),
})
