import dayjs from 'dayjs'

/** The service's times are in UTC. A promotion runs for whole days of the member's own calendar. */
export const promotionEnd = (start: string, days: number | string = 0) =>
  dayjs(`${start.replace(' ', 'T')}Z`).add(Number(days), 'day')
