import type { Exchange } from '../engine/Exchange';
import { failField } from '../engine/fail';

const LENGTH_MAX = 200;
const REQUIRED_LENGTH_MIN = 24;
const LATIN_WORDS = /^\p{Script=Latin}+(?: \p{Script=Latin}+)*$/u;

/** The words that go with money from one customer to another. */
export class Descriptions {
  /** Whether the region that this exchange stands for demands them. */
  isRequired = false;

  /** Gives `null` for none; refuses on the field "description". */
  read(value: unknown): string | null {
    const text = String(value ?? '').trim();
    if (text.length > LENGTH_MAX) failField('description', `Use at most ${LENGTH_MAX} characters`);
    if (this.isRequired && (text.length < REQUIRED_LENGTH_MIN || !LATIN_WORDS.test(text))) {
      failField(
        'description',
        `Describe the transfer in at least ${REQUIRED_LENGTH_MIN} Latin letters and spaces`,
      );
    }
    return text || null;
  }
}

export function descriptionsControls({ product }: Exchange) {
  return {
    /** Makes the exchange one of a region that demands a description of transfers. */
    'description-require': ({ isOn }: { isOn: boolean }) => {
      product(Descriptions).isRequired = isOn;
    },
  };
}

declare module '../controlClient' {
  interface Controls extends ReturnType<typeof descriptionsControls> {}
}
