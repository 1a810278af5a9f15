import type { Stops } from '../Stop';

export const stops: Stops = {
  PinCode: { params: { mode: 'create', goBack: true } },
};
