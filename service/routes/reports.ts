/*
 * Takes in what the client reports about itself and gives fixed answers: the handlers ignore what
 * was sent and change no state, so only the declared field lists tell one route from another.
 */
import {content, get, post} from './kit'

/**
 * Spread into the form of the first route. None of these names ends in the "?" that marks optional
 * fields elsewhere.
 */
const device = ['pushAlert', 'pushBadge', 'pushSound', 'deviceModel', 'deviceOsVersion']

/** Reports that the client sends and never reads again. Tests find them among the requests. */
export const reports = [
  post('/api/v4/notififer', {form: ['token', 'deviceOs', 'appVersion', 'appName', ...device]}, () => ({success: true})),
  post('/api/v4/appstore/apple-uuid', {form: ['apple_uuid']}, () => ({success: true})),
  post('/api/v3/appInstallReferrer', {open: 'either', parts: ['install_referrer']}, () => ({success: true})),
  post('/api/v3/firebaseClickEvent', {json: ['velunora', 'payload?']}, () => ({success: true})),
  post('/api/campaignlogs.json', {open: true, json: ['data', 'uuid']}, () => content({success: true})),
  post('/api/v4/batch-survey', {form: ['chosen', 'question']}, () => ({success: true, message: ''})),
  get('/api/v3/appVersion', {query: ['app']}, () => ({data: {version: '2.0.32'}})),
]
