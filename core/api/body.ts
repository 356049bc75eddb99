import type {ContentType} from '#/core/config/address'
import {objectToFormData, writeFields} from '#/core/config/encoding'
import {type LocalFile, pictures} from '#/platform/photos/pictures'

/** The encoded body of a request, with its content type. */
export interface RequestBody {
  contentType: ContentType
  data: string | FormData
  hasFiles?: boolean
}

const FORM = 'application/x-www-form-urlencoded'
const MULTIPART = 'multipart/form-data'

/**
 * Keeps the order of the fields. Nested ones are written as `name[field]`, undefined ones are left out, null ones are
 * sent empty.
 */
export const formBody = (record: object): RequestBody => formText(writeFields(record, 'escaped'))

/** The same, but the brackets in the names are not escaped. */
export const rawFormBody = (record: object): RequestBody => formText(writeFields(record, 'bare'))

/** For a text that is already in `name=value` form. */
export const formText = (data: string): RequestBody => ({contentType: FORM, data})

export const jsonBody = (record: object): RequestBody => ({
  contentType: 'application/json',
  data: JSON.stringify(record),
})

/** An empty body with a content type other than the usual JSON. */
export const emptyBody = (kind: 'form' | 'multipart'): RequestBody => ({
  contentType: kind === 'form' ? FORM : MULTIPART,
  data: '',
})

type Part = [name: string, value: string | number | boolean | LocalFile | undefined]

const isFile = (value: Part[1]): value is LocalFile => typeof value === 'object'

/** Keeps the order of the parts and leaves out undefined ones. */
export async function multipartBody(parts: Part[]): Promise<RequestBody> {
  const data = new FormData()
  for (const [name, value] of parts) {
    if (isFile(value)) data.append(name, await pictures.part(value))
    else if (value !== undefined) data.append(name, String(value))
  }
  return {contentType: MULTIPART, data, hasFiles: parts.some(([, value]) => isFile(value))}
}

/** All fields of a record as parts: nested ones as `name[field]`, missing ones as empty texts. */
export const multipartRecord = (record: object): RequestBody => ({
  contentType: MULTIPART,
  data: objectToFormData(record),
})
