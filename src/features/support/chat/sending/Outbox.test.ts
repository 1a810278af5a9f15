/** @jest-environment node */
import { ChatError } from '../base/ChatError';
import { WarnOnce } from '../base/logging';
import { systemClock } from '../base/timing';
import { MAX_QUEUED_PER_CONVERSATION, MAX_SEND_ATTEMPTS, Outbox, type SendOutcome } from './Outbox';
import type { OutboxEntry } from './outboxEntries';

jest.useFakeTimers();

const RETRY: SendOutcome = { kind: 'retry', error: new ChatError('INTERNAL', 'busy', {}, true) };

/**
 * A waiting text entry whose text is its own id, so a stored or sent message is easy to recognise.
 */
function entryOf(clientMsgId: string, conversationId = 'draft-a'): OutboxEntry {
  const body = { kind: 'text', text: clientMsgId } as const;
  return { clientMsgId, conversationId, body, attempts: 0, firstQueuedAtMs: 1 };
}

/**
 * Builds an Outbox over a string that plays the disk. The sent list records the order of attempts,
 * and the settled list the final results with their error codes.
 */
function outboxMake(outcomeOf: (id: string) => SendOutcome | Promise<SendOutcome>) {
  const logger = { debug: jest.fn(), info: jest.fn(), warn: jest.fn(), error: jest.fn() };
  const disk = { text: '[]', isBroken: false };
  const sent: string[] = [];
  const settled: [string, string | undefined][] = [];
  const outbox = new Outbox({
    storage: {
      // A broken disk rejects reads but would still accept writes, so a test can see whether a
      // write was attempted.
      get: () => (disk.isBroken ? Promise.reject(new Error('broken')) : Promise.resolve(disk.text)),
      set: async (_, text) => void Object.assign(disk, { text }),
      remove: async () => {},
    },
    storageKey: 'outbox',
    clock: systemClock,
    logger,
    writeFailed: new WarnOnce(logger, 'write failed'),
    send: async ({ clientMsgId }) => {
      // Records "unsaved" if the message isn't on disk yet, so the expected lists also prove that
      // storing comes before sending.
      sent.push(disk.text.includes(clientMsgId) ? clientMsgId : 'unsaved');
      return outcomeOf(clientMsgId);
    },
    onSettled: ({ clientMsgId }, error) => settled.push([clientMsgId, error?.code]),
    retryDelayMs: () => 1000,
    unreachableDelayMs: () => 1000,
  });
  return { outbox, disk, sent, settled };
}

test('a message holds up its own conversation until it has failed for good, and no other', async () => {
  const { outbox, sent, settled } = outboxMake((id) => (id === 'a1' ? RETRY : { kind: 'ok' }));
  const entries = [entryOf('a1'), entryOf('a2'), entryOf('b1', 'draft-b')];
  for (const entry of entries) void outbox.enqueue(entry);
  outbox.start();
  await jest.runAllTimersAsync();
  // While a1 waits for its second attempt, b1 goes out. Then a1 uses its remaining four attempts,
  // and a2 follows only after the fifth has failed.
  expect(sent).toEqual(['a1', 'b1', ...Array(MAX_SEND_ATTEMPTS - 1).fill('a1'), 'a2']);
  expect(settled).toEqual([
    ['b1', undefined],
    ['a1', 'INTERNAL'],
    ['a2', undefined],
  ]);
});

test('neither an unreachable server nor a failure across a stop counts as an attempt', async () => {
  let answer = (_: SendOutcome) => {};
  // The first 20 sends find no server, four times the limit of attempts. The 21st hangs until the
  // test answers it.
  const { outbox, sent } = outboxMake(() =>
    sent.length <= 20 ? { kind: 'unreachable' } : new Promise((resolve) => (answer = resolve)),
  );
  outbox.start();
  await outbox.enqueue(entryOf('a1'));
  await jest.runAllTimersAsync();
  outbox.stop();
  outbox.start();
  // The answer belongs to a send from before the stop, although the outbox is running again.
  answer(RETRY);
  await jest.runAllTimersAsync();
  // Twenty unreachable sends, the one answered across the stop, and one more after its delay. The
  // entry still shows 0 attempts.
  expect(sent).toHaveLength(22);
  expect(outbox.snapshot()).toEqual([entryOf('a1')]);
});

test('a full conversation takes no more', async () => {
  // Not started, so nothing leaves the queue while it fills.
  const { outbox } = outboxMake(() => RETRY);
  for (let at = 0; at < MAX_QUEUED_PER_CONVERSATION; at += 1)
    await outbox.enqueue(entryOf(`${at}`));
  await expect(outbox.enqueue(entryOf('more'))).rejects.toMatchObject({ code: 'QUEUE_FULL' });
});

test('damaged entries are dropped alone, and what can’t be read isn’t overwritten', async () => {
  const { outbox, disk } = outboxMake(() => RETRY);
  // The stored form of a text body has no kind; loading puts it back, as the snapshot below shows.
  const good = { ...entryOf('good'), body: { text: 'good' } };
  disk.text = JSON.stringify([null, { ...good, clientMsgId: 'bad', body: { text: 1 } }, good]);
  await outbox.load();
  expect(outbox.snapshot()).toEqual([entryOf('good')]);
  // Writes the queue back, which clears the two damaged entries from the disk.
  await outbox.update('good', entryOf('good').body);
  // From here on reads fail, so "later" stays in memory and the disk keeps what the update wrote.
  disk.isBroken = true;
  await outbox.enqueue(entryOf('later'));
  expect(JSON.parse(disk.text)).toEqual([good]);
});
