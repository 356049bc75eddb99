/*
 * Runs `benchStart` and prints the result once its promise is fulfilled.
 */
import {benchStart} from '#/e2e/bench'
benchStart().then(r => console.log(r))
