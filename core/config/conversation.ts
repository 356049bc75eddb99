interface Partner {
  online?: number | boolean
  isHijab?: boolean
  name?: string
  thumbnail?: string
}

/** The data about the partner that the member's other devices need to show a sent message. */
export const optionSendOtherDevice = ({online, isHijab, name, thumbnail}: Partner) => ({
  online: online ?? 0,
  isHijab: isHijab ?? false,
  pseudo_to: name ?? '',
  thumbnail: thumbnail ?? '',
})
