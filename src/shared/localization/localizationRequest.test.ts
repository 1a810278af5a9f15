/*
 * Checks which texts a request gives, and when the server is asked, against an in-memory folder
 * and a fake `fetch`. Each test sets `server` before asking, then reads the texts, the recorded
 * requests and the count of reload events. The order of tests matters: the request module
 * remembers that it has asked for newer English texts, so only the first English call here takes
 * the path that answers at once and downloads behind.
 */
import { eventBusSubscribe } from '#/shared/eventbus/eventBus';
import { i18n } from '#/shared/localization/core/i18n';
import { storage } from '#/shared/other/utils/storage/storage';
import { etagTimeKey } from './core/localizationCache';
import type { TranslationSet } from './core/translations';
import { localizationRequest } from './localizationRequest';

const mockFiles = new Map<string, string>();
let mockDiskIsFull = false;

jest.mock('#/platform/documents', () => ({
  documentsFolder: () => ({
    read: async (name: string) => mockFiles.get(name),
    write: async (name: string, text: string) => {
      if (mockDiskIsFull) throw new Error('No room');
      mockFiles.set(name, text);
    },
  }),
}));
// With false, English would come straight from the app's own texts and never reach the server.
jest.mock('#/platform/chunkTexts', () => ({ chunksBringTexts: () => true }));
jest.mock('./core/translations', () => ({
  translationsLoad: async () => ({ en: { shop: { title: 'Shop', buy: 'Buy' } } }),
  translationsWhenWhole: async () => ({ shop: { title: 'Shop', buy: 'Buy' } }),
}));

/** The content delivery network: one file, at the version it names, if it names any. */
let server: { texts: TranslationSet; modified?: string } | 'offline' | 'missing';
let requests: { address: string; since: string | null }[];
let reloads: number;

beforeEach(() => {
  mockFiles.clear();
  storage.clearAll();
  mockDiskIsFull = false;
  requests = [];
  reloads = 0;
  i18n.reloadResources = jest.fn(async () => {});
  globalThis.fetch = jest.fn(async (address, init) => {
    const since = new Headers(init?.headers).get('If-Modified-Since');
    requests.push({ address: String(address), since });
    if (server === 'offline') throw new TypeError('Failed to fetch');
    if (server === 'missing') return response(404);
    // A server that names no version never answers 304, so its texts are sent in full each time.
    return since && since === server.modified
      ? response(304)
      : response(200, server.texts, server.modified);
  });
});
const subscription = eventBusSubscribe('localizationReload', () => {
  reloads += 1;
});
afterAll(subscription);

function response(status: number, texts?: TranslationSet, modified?: string) {
  return {
    ok: status === 200,
    status,
    headers: new Headers(modified ? { 'Last-Modified': modified } : {}),
    json: async () => texts,
  } as Response;
}

async function textsGet(language = 'en'): Promise<TranslationSet> {
  let texts: TranslationSet = {};
  await localizationRequest({}, language, null, (_error, { data }) => {
    texts = data;
  });
  // Lets a check in the background finish.
  await new Promise((resolve) => setTimeout(resolve, 10));
  return texts;
}

function timePasses() {
  // Dates the stored check times back by just over ten seconds, so that the next call asks the
  // server again.
  for (const key of storage.getAllKeys().filter((name) => name.startsWith(etagTimeKey('')))) {
    storage.set(key, Date.now() - 10_001);
  }
}

test('the first start has the own texts at once; downloaded ones lie over them and are checked at times', async () => {
  server = { texts: { shop: { title: 'Store' } }, modified: 'Monday' };
  const texts = { shop: { title: 'Store', buy: 'Buy' } };
  expect(await textsGet()).toEqual({ shop: { title: 'Shop', buy: 'Buy' } });
  // The download behind the first answer brought "Store" for "Shop", a difference that asks for a
  // redraw.
  expect(reloads).toBe(1);
  reloads = 0;
  expect(await textsGet()).toEqual(texts);
  // The stored copy is still fresh, so the second call sends nothing: "Store" replaces "Shop", and
  // "Buy" stays from the own texts.
  expect(requests).toHaveLength(1);

  timePasses();
  expect(await textsGet()).toEqual(texts);
  expect(requests[1]).toMatchObject({ since: 'Monday' });
  // The server answered 304, so nothing changed and nothing is redrawn.
  expect(reloads).toBe(0);

  timePasses();
  server = { texts: { shop: { title: 'Market' } }, modified: 'Tuesday' };
  // An outdated copy is still given at once. The check behind it fetches "Market" and fires the
  // reload, and the next call gives the new text without a fourth request.
  expect(await textsGet()).toEqual(texts);
  expect(reloads).toBe(1);
  expect(await textsGet()).toEqual({ shop: { title: 'Market', buy: 'Buy' } });
  expect(requests).toHaveLength(3);

  timePasses();
  server = 'offline';
  expect(await textsGet()).toEqual({ shop: { title: 'Market', buy: 'Buy' } });
  expect(reloads).toBe(1);
});

test.each([
  ['that names no version', () => {}],
  [
    'that finds no room',
    () => {
      mockDiskIsFull = true;
    },
  ],
])('a first download %s is used all the same', async (_case, prepare) => {
  // Must come before the first request, since it decides whether the download can be written.
  prepare();
  server = { texts: { shop: { title: 'Магазин' } } };
  expect(await textsGet('uk')).toEqual({ shop: { title: 'Магазин' } });
  timePasses();
  expect(await textsGet('uk')).toEqual({ shop: { title: 'Магазин' } });
  expect(reloads).toBe(0);
});

test('English stands in while nothing can be had; a region may have no texts of its own', async () => {
  server = 'offline';
  // With no stored copy and no connection the download fails, and the English texts are given
  // instead.
  expect(await textsGet('zh')).toEqual({ shop: { title: 'Shop', buy: 'Buy' } });
  expect(requests[0]?.address).toMatch(/\/locales\/mobile-global\/zh_Hans\.json$/);

  server = 'missing';
  // A 404 counts as an empty set of texts and not as a failure, so English isn't put in here.
  expect(await textsGet('zh')).toEqual({});
});
