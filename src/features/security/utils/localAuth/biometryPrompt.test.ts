/*
 * Drives biometryPrompt through a table of cases, with the phone's calls and the PIN dialogue
 * mocked. A row sets what the phone answers, whether it has the hardware and how the PIN ends. The
 * resolved value, or the message of the rejection, must then equal the row's outcome.
 */
import { localAuthAuthenticate, localAuthHasHardware } from '#/platform/localAuthentication';
import { pinConfirm } from '../pin/pinConfirm';
import { BiometryResponse, biometryPrompt } from './biometryPrompt';

jest.mock('../pin/pinConfirm');
jest.mock('#/platform/localAuthentication', () => ({
  ...jest.requireActual('#/platform/localAuthentication'),
  localAuthAuthenticate: jest.fn(),
  localAuthHasHardware: jest.fn(),
  // Enrolment is fixed, so the hardware flag alone decides whether the phone counts as unable to
  // recognise anybody.
  localAuthIsEnrolled: async () => true,
}));

const PASS = BiometryResponse.Pass;

test.each`
  error              | passIfUnavailable | hasHardware | isPinRight   | outcome
  ${undefined}       | ${false}          | ${true}     | ${undefined} | ${PASS}
  ${'user_cancel'}   | ${true}           | ${false}    | ${undefined} | ${'user_cancel'}
  ${'not_available'} | ${false}          | ${false}    | ${undefined} | ${'not_available'}
  ${'lockout'}       | ${true}           | ${true}     | ${undefined} | ${'lockout'}
  ${'not_available'} | ${true}           | ${false}    | ${true}      | ${PASS}
  ${'not_available'} | ${true}           | ${false}    | ${false}     | ${'user_cancel'}
`(
  'error $error, may pass $passIfUnavailable, hardware $hasHardware, PIN $isPinRight: $outcome',
  async ({ error, passIfUnavailable, hasHardware, isPinRight, outcome }) => {
    jest.mocked(localAuthAuthenticate).mockResolvedValue({ success: !error, error });
    jest.mocked(localAuthHasHardware).mockResolvedValue(hasHardware);
    // The reset drops the calls of earlier rows, so the count below is this row's own.
    jest.mocked(pinConfirm).mockReset().mockResolvedValue(isPinRight);

    const answer = biometryPrompt({ passIfUnavailable }).catch(({ message }) => message);
    expect(await answer).toBe(outcome);
    // An undefined isPinRight marks the rows in which the PIN must not even be asked for.
    expect(pinConfirm).toHaveBeenCalledTimes(isPinRight === undefined ? 0 : 1);
  },
);
