/** The member closed the other company's page: no fault, and nothing to tell. */
export class Cancelled extends Error {
  constructor() {
    super('The member cancelled')
  }
}
