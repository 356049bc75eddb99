/** Some texts bring their own last mark, in some languages. */
export const sentence = (text: string, mark = '.') => (/[.!?]$/.test(text) ? text : text + mark)
