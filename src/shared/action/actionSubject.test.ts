/*
 * Runs real mutations whose server is `send`, loses some answers, and reads from the toast store
 * which notices are left. A lost answer gets its subject from the mutation cache's subscriber, and
 * `actionErrorReport` puts that on the notice; a later success ends the notice or marks it as an
 * earlier one. The store outlives a test, so each test has to leave it empty for the next.
 */
import { HttpError } from '#/shared/api/core/error/HttpError';
import { mutationConfigMake } from '#/shared/api/core/query/mutationConfigMake';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import {
  toastNoticesEnd,
  toastNoticesGet,
} from '#/shared/designSystem/components/toast/toastStore';
import { actionErrorReport } from './actionErrorReport';
import { actionSubject } from './actionSubject';

jest.mock('#/shared/capture/core/captureRuntime');

const send = jest.fn();

function orderCancelMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(orderCancelMutation),
    mutationFn: (_order: { id: number }) => send(),
    adds: false,
    changes: [],
  });
}
/**
 * Has no record, so its subject is the same for each transfer, and a success can't tell which one
 * it speaks of.
 */
function transferMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(transferMutation),
    mutationFn: (_transfer: { amount: string }) => send(),
    changes: [],
  });
}

function topUpMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(topUpMutation),
    // The `id` is that of the plan, which many top-ups share. With `adds`, a success therefore
    // leaves the notice open, though the subject is the same.
    mutationFn: (_plan: { id: number; amount: string }) => send(),
    adds: true,
    changes: [],
  });
}

const cancel = (id: number) => mutationExecute(orderCancelMutation(), { id });
const transfer = (amount: string) => mutationExecute(transferMutation(), { amount });

const topUp = (amount: string) => mutationExecute(topUpMutation(), { id: 1, amount });

async function lose(run: () => Promise<unknown>, whereToLook: string) {
  // Holds for the next call alone; after it `send` succeeds again. The last character of
  // `whereToLook` ends the notice's text, and `open` tells the notices apart by it.
  send.mockRejectedValueOnce(new HttpError({ tag: 'fetch', error: new TypeError() }));
  await run().catch((error: unknown) => actionErrorReport(error, { whereToLook }));
}

/** The notices that are open, with those of an earlier try marked. */
const open = () =>
  toastNoticesGet().map(
    ({ config, text }) => text.slice(-1) + (/earlier/.test(config.title ?? '') ? '*' : ''),
  );

test('only what is known of the very same action ends the notice of its unknown outcome', async () => {
  await lose(() => cancel(1), 'Orders: 1');
  await lose(() => cancel(2), 'Orders: 2');
  await lose(() => transfer('5'), 'Orders: 3');
  expect(open()).toEqual(['1', '2', '3']);
  // Ends the notice of order 2 and marks that of order 1, whose subject starts with the same
  // operation. The transfer's notice is of another operation and stays as it is.
  await cancel(2);
  expect(open()).toEqual(['1*', '3']);
  // A second transfer doesn't tell what became of the first.
  await transfer('5');
  expect(open()).toEqual(['1*', '3*']);
  toastNoticesEnd(actionSubject(transferMutation), actionSubject(orderCancelMutation, 1));
  expect(open()).toEqual([]);
});

test('a top-up tells nothing of an earlier one of the same plan', async () => {
  await lose(() => topUp('500'), 'Plans: 1');
  await topUp('20');
  expect(open()).toEqual(['1*']);
  toastNoticesEnd(actionSubject(topUpMutation, 1));
});

test('a notice whose words several actions share stays until all of them are known', async () => {
  await lose(() => cancel(3), 'Orders: 1');
  await lose(() => cancel(4), 'Orders: 1');
  expect(open()).toEqual(['1']);
  // One notice holds the subjects of both orders. This success takes away that of order 4, and the
  // one of order 3 keeps the notice open, now marked.
  await cancel(4);
  expect(open()).toEqual(['1*']);
  await cancel(3);
  expect(open()).toEqual([]);
});
