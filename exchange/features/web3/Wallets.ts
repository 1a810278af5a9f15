import { randomBytes } from 'node:crypto';
import type { Account } from '../../engine/accounts';
import { MINUTE } from '../../engine/clock';
import type { Exchange } from '../../engine/Exchange';
import { fail } from '../../engine/fail';

const CHALLENGE_LIFETIME = 5 * MINUTE;

type Challenge = { account: Account; address: string; expiresAt: number; type: string };
type Hex = `0x${string}`;

/** The address with its checksum. The library is heavy, and most runs never need it. */
export async function addressChecksum(address: string): Promise<string> {
  return (await import('ox/Address')).checksum(address);
}

/** What a wallet really signs when it is asked to sign a message. */
export async function messageDigest(message: Hex): Promise<Hex> {
  return (await import('ox/PersonalMessage')).getSignPayload(message);
}

async function signerRecover(text: string, signature: unknown): Promise<string | undefined> {
  const { recoverAddress } = await import('ox/Secp256k1');
  const { fromHex } = await import('ox/Signature');
  const payload = await messageDigest(`0x${Buffer.from(text).toString('hex')}`);
  try {
    return await addressChecksum(recoverAddress({ payload, signature: fromHex(signature as Hex) }));
  } catch {
    return undefined;
  }
}

/** Who has shown that an outside address is theirs. All addresses carry their checksum. */
export class Wallets {
  /** The address of each account's sign-in settings. */
  readonly linked = new Map<Account, string>();
  /** How other products tell whose an address is. */
  readonly ownerRules: ((address: string) => Account | undefined)[] = [
    (address) => [...this.linked].find(([, each]) => each === address)?.[0],
  ];
  private readonly challenges = new Map<string, Challenge>();

  constructor(private readonly exchange: Exchange) {}

  challengeMake(account: Account, address: string, type: string): string {
    const now = this.exchange.clock.now();
    for (const [text, { expiresAt }] of this.challenges) {
      if (expiresAt <= now) this.challenges.delete(text);
    }
    const nonce = randomBytes(16).toString('hex');
    const text = `Korvex asks you to confirm that this address is yours:\n${address}\n\nNonce: ${nonce}`;
    this.challenges.set(text, { account, address, expiresAt: now + CHALLENGE_LIFETIME, type });
    return text;
  }

  /**
   * Checks the signed challenge of a request. It is good until `spend`, so that a mistyped second
   * factor costs no new signature.
   */
  async proofRead(account: Account, type: string, body: Record<string, unknown>) {
    const text = String(body.challenge);
    const open = () => {
      const found = this.challenges.get(text);
      const isOpen = found && found.expiresAt > this.exchange.clock.now();
      return isOpen && found.account === account && found.type === type
        ? found
        : fail(422, 'This signature is too old or was used already. Sign again');
    };
    const { address } = open();
    if ((await signerRecover(text, body.signature)) !== address) {
      fail(422, 'The signature is not from this address');
    }
    this.freeRequire(account, address);
    const spend = () => {
      open();
      this.freeRequire(account, address);
      this.challenges.delete(text);
    };
    return { address, spend };
  }

  freeRequire(account: Account, address: string): void {
    if (this.ownerRules.some((ownerOf) => (ownerOf(address) ?? account) !== account)) {
      fail(409, 'This address belongs to another account');
    }
  }
}
