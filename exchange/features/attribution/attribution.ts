import { join } from 'node:path';
import { fail } from '../../engine/fail';
import type { Routes } from '../../server/routes';
import { scriptSend } from '../../server/scriptSend';

/** AppsFlyer, for pages: its script reports what the app has told it. */
export function attributionRoutes({ get, post }: Routes) {
  get('/provider/appsflyer/websdk.js', ({ query, reply }) =>
    query.st === 'pba' && query.af_id
      ? scriptSend(reply, join(__dirname, 'websdk.js'))
      : fail(404, 'No such script'),
  );
  post('/provider/appsflyer/events', () => ({}));
}
