/** The member closed the other company's sign-in page. That is no failure, so the app shows no message. */
export class Cancelled extends Error {
  constructor() {
    super('The member cancelled')
  }
}
