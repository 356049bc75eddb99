/*
 * Validates and packs the tickets of both support forms. The validators give each field a text key
 * for its error, or empty text if it is valid. buildTicket then looks up the subject's name,
 * appends the device data to the message and builds a multipart body. Its optional member argument
 * separates a member's ticket from a visitor's.
 */
import {isEmail, isNameValid, required} from '#/app/helpers/appUtils'
import {multipartBody} from '#/core/api/body'
import type {FormValues} from '#/core/store/actions/forms'
import type {RootState} from '#/core/store/rootReducer'
import {device} from '#/platform/device'
import {display} from '#/platform/display'
import type {LocalFile} from '#/platform/photos/pictures'

export type Categories = NonNullable<RootState['ticketCategory']['categories']>

/** The value of the popup's list until a subject is chosen. */
export const NO_CATEGORY = 'default'

/**
 * Null, undefined and mere spaces are blank; the number 0 isn't, since it becomes "0".
 */
const isBlank = (value: unknown) => !String(value ?? '').trim()

/**
 * Blankness is tested before the format, so an empty field is reported as required and not as
 * invalid.
 */
export const validateVisitorTicket = ({login, email, category, body}: FormValues) => ({
  login: isBlank(login) ? 'name_is_required' : isNameValid(String(login)) ? '' : 'name_not_valid',
  email: isBlank(email) ? 'email_is_required' : isEmail(email) ? '' : 'error_email_is_not_valid',
  category: required(category) ? '' : 'category_is_required',
  body: isBlank(body) ? 'desc_is_required' : '',
})

export const validateMemberTicket = ({category, body}: FormValues) => ({
  category: category === NO_CATEGORY ? 'error_choose_option_contact_service' : '',
  body: required(body) ? '' : 'content_is_required',
})

export type TicketValues = {login?: string; email?: string; category?: string | number; body: string}

/** The data that only a member's ticket contains. */
interface OfMember {
  xmppConnected: boolean
  screenshot?: LocalFile
}

/** The device and app data for the customer service. */
async function deviceInfo(member?: OfMember) {
  // JSON.stringify drops undefined values, so a visitor's data has no xmppConnected. A failed user
  // agent lookup becomes empty text and doesn't stop the ticket.
  const {width, height} = display.screen()
  return JSON.stringify({
    appVersion: device.appVersion() || undefined,
    xmppConnected: member?.xmppConnected,
    screenHeight: height,
    screenWidth: width,
    isMobile: true,
    vendor: device.brand,
    model: device.model,
    os: device.os,
    osVersion: device.systemVersion,
    userAgent: await device.userAgent().catch(() => ''),
  })
}

/** The ticket in the service's format. Rejects if the screenshot can no longer be read. */
export async function buildTicket(
  {login, email, category, body}: TicketValues,
  categories: Categories,
  member?: OfMember,
) {
  // Ids are compared as text, so a form value of "3" finds the category with the number 3. Without
  // a match, a member's ticket gets an empty subject.
  const subject = categories.find(({id}) => String(id) === String(category))?.name
  const {data} = await multipartBody([
    ['login', login],
    ['email', email],
    ['category', category ?? ''],
    ['subject', member ? (subject ?? '') : subject],
    ['app', `app-${device.os}-${device.appVersion()}`],
    ['device', `app-${device.os}-${device.os === 'ios' ? device.systemVersion : device.apiLevel}`],
    ['body', `${body}\r\nAdditional Info: ${await deviceInfo(member)}`],
    ['attachments', member?.screenshot],
  ])
  return data as FormData
}
