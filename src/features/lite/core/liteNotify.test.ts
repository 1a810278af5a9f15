/*
 * Checks which mode the lite store ends up with after an app update and after the start of a
 * session.
 */
import { liteStore } from '#/shared/appMode/liteStore';
import { liteNotifyAppUpdate } from './liteNotifyAppUpdate';
import { liteNotifySessionStart } from './liteNotifySessionStart';

const initial = liteStore.getInitialState();
// The true replaces the whole state instead of merging into it, so a field set by one case, such
// as isMigrated, does not leak into the next.
beforeEach(() => liteStore.setState(initial, true));

// The boundary itself counts as new: 3.83.1 leaves the mode unset, while 3.83 is treated as
// earlier.
test.each([
  ['3.83.0', {}, 'pro'],
  ['3.83', {}, 'pro'],
  ['3.83.1', {}, undefined],
  ['3.83.0', { isMigrated: true }, undefined],
  ['3.83.0', { appMode: 'lite' as const }, 'lite'],
])('an update from %s with %j leaves the mode %s', (versionPrevious, state, mode) => {
  liteStore.setState(state);
  liteNotifyAppUpdate({ version: '4.0.0', versionPrevious });
  expect(liteStore.getState().appMode).toBe(mode);
});

// Each case starts in lite, so 'lite' here means untouched and 'pro' means switched.
test.each([
  ['main', null, 'lite'],
  ['sub', null, 'pro'],
  ['main', 'owner', 'pro'],
] as const)(
  'a session of type %s under %s goes on in %s, with all offers and a new look at its funds',
  (type, mainAccountExternalId, appMode) => {
    liteStore.setState({
      appMode: 'lite',
      firstDepositStatus: 'waiting',
      hiddenSlides: ['earn'],
    });
    liteNotifySessionStart({ externalId: 'a', mainAccountExternalId, type });
    expect(liteStore.getState()).toMatchObject({
      appMode,
      firstDepositStatus: 'unchecked',
      hiddenSlides: [],
    });
  },
);
