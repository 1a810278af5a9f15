/*
 * Checks where each kind of link ends up. The mocks write to one shared list, with "outside"
 * marking links given to the browser, and each case compares that list with its expected entry.
 */
import { supportVipChatLinkOpen } from './vipChatLinkOpen';

/**
 * Jest lifts `jest.mock` calls above other code and lets their factories use outer variables only
 * if the name starts with `mock`.
 */
let mockOpened: string[] = [];
jest.mock('#/shared/appMode/isLiteMode', () => ({ isLiteMode: () => false }));
jest.mock('#/platform/browserOpen', () => ({
  browserOpen: (url: string) => mockOpened.push(`outside ${url}`),
}));
jest.mock('#/shared/env/utils/envServer', () => ({
  envServer: () => ({ frontend: 'https://korvex.test' }),
}));
jest.mock('#/shared/eventbus/eventBus', () => ({
  // Decoded, so the expected page path can be written in plain form.
  eventBusEmit: (_: string, [link]: string[]) => mockOpened.push(decodeURIComponent(link!)),
}));
jest.mock('#/shared/navigation/links/linkingExternalCompat', () => ({
  linkingExternalCompat: (link: string) => (link.includes('deposit') ? 'deposit' : undefined),
}));

test.each([
  ['korvex://deposit', 'korvex://deposit'],
  ['https://korvex.test/deposit', 'https://korvex.test/deposit'],
  ['https://korvex.test/pt-br/blog/a?x=1', 'korvex://marketing?urlOrPath=/blog/a?x=1'],
  ['https://korvex.test.example/deposit', 'outside https://korvex.test.example/deposit'],
  ['tg://resolve?domain=a', 'outside tg://resolve?domain=a'],
  ['http://example.com', undefined],
  ['javascript:alert(1)', undefined],
  ['/deposit', undefined],
])('%s opens %s', (link, opened) => {
  // Emptied per case, since the list outlives a single run.
  mockOpened = [];
  supportVipChatLinkOpen(link);
  expect(mockOpened).toEqual(opened ? [opened] : []);
});
