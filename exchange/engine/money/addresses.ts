import { blake2b } from '@noble/hashes/blake2.js';
import { sha256 } from '@noble/hashes/sha2.js';
import {
  base32,
  base58,
  base58xrp,
  base64url,
  bech32,
  bech32m,
  createBase58check,
  utils,
} from '@scure/base';
import * as EvmAddress from 'ox/Address';

/** How a chain writes its addresses. All but a few carry a checksum, so that a slip of the pen shows. */
export type AddressForm = {
  /** Writes an address for an account; takes 64 bytes, of which it uses what it needs. */
  write: (account: Uint8Array) => string;
  /** The address as the network itself spells it; nothing when a letter of it is wrong. */
  read: (address: string) => string | undefined;
};

type Coder = { encode: (bytes: Uint8Array) => string; decode: (text: string) => Uint8Array };

/** The bytes `head` tell the kind of address, and `length` more the account. */
function coded(coder: Coder, head: number[], length: number): AddressForm {
  return {
    write: (account) => coder.encode(Uint8Array.of(...head, ...account.subarray(0, length))),
    read: (address) => {
      try {
        const bytes = coder.decode(address);
        const isOfKind = head.every((byte, at) => bytes[at] === byte);
        return isOfKind && bytes.length === head.length + length ? coder.encode(bytes) : undefined;
      } catch {
        return undefined;
      }
    },
  };
}

/** Several kinds; new addresses are of the first. */
function oneOf(...forms: [AddressForm, ...AddressForm[]]): AddressForm {
  const read = (text: string) => forms.map((form) => form.read(text)).find(Boolean);
  return { write: forms[0].write, read };
}

const twice = (bytes: Uint8Array) => sha256(sha256(bytes));
const doubled = createBase58check(sha256);

/** Base58 with four bytes of a checksum; `kinds` are the first bytes that the chain knows. */
const base58Check = (...kinds: [number, ...number[]]) =>
  oneOf(...(kinds.map((kind) => coded(doubled, [kind], 20)) as [AddressForm]));

/** The version of a witness program is a letter of its own. */
function segwit(prefix: string): AddressForm {
  const program = (version: number, length: number) => {
    const { decode, encode, fromWords, toWords } = version === 0 ? bech32 : bech32m;
    return coded(
      {
        encode: (bytes) => encode(prefix, [version, ...toWords(bytes)]),
        decode: (text) => {
          const { prefix: given, words } = decode(text as `${string}1${string}`);
          if (given !== prefix || words[0] !== version) throw new Error('Another kind of address');
          return fromWords(words.slice(1));
        },
      },
      [],
      length,
    );
  };
  return oneOf(program(0, 20), program(0, 32), program(1, 32));
}

function bech32Form(prefix: string, head: number[], length: number): AddressForm {
  return coded(
    {
      encode: (bytes) => bech32.encode(prefix, bech32.toWords(bytes), false),
      decode: (text) => {
        const { prefix: given, words } = bech32.decode(text as `${string}1${string}`, false);
        if (given !== prefix) throw new Error('Another chain');
        return bech32.fromWords(words);
      },
    },
    head,
    length,
  );
}

/** Base58 and a checksum of two bytes over a name and all before it. */
const polkadot: Coder = utils.chain(
  utils.checksum(2, (bytes) =>
    blake2b(Uint8Array.of(...new TextEncoder().encode('SS58PRE'), ...bytes)).subarray(0, 2),
  ),
  base58,
);

function crc16(bytes: Uint8Array): [high: number, low: number] {
  let rest = 0;
  for (const byte of bytes) {
    rest ^= byte << 8;
    for (let bit = 0; bit < 8; bit += 1) {
      rest = (rest & 0x8000 ? (rest << 1) ^ 0x1021 : rest << 1) & 0xffff;
    }
  }
  return [rest >> 8, rest & 0xff];
}

const ton: Coder = utils.chain(
  utils.checksum(2, (bytes) => Uint8Array.of(...crc16(bytes))),
  base64url,
);
const stellar: Coder = utils.chain(
  utils.checksum(2, (bytes) => Uint8Array.of(...crc16(bytes).reverse())),
  base32,
);

const CASH_STEPS = [0x98f2bc8e61n, 0x79b76d99e2n, 0xf33e5fb3c4n, 0xae2eabe2a8n, 0x1e4f43e470n];
const CASH_PREFIX = [...'bitcoincash'].map((letter) => letter.charCodeAt(0) & 31);
const cashLetters = utils.alphabet('qpzry9x8gf2tvdw0s3jn54khce6mua7l');

/** 0 if the checksum at the words' end fits. */
function cashRest(words: number[]): bigint {
  let rest = 1n;
  for (const word of [...CASH_PREFIX, 0, ...words]) {
    const top = rest >> 35n;
    rest = ((rest & 0x07ffffffffn) << 5n) ^ BigInt(word);
    CASH_STEPS.forEach((step, bit) => {
      if ((top >> BigInt(bit)) & 1n) rest ^= step;
    });
  }
  return rest ^ 1n;
}

/** The chain's name may stand before the address, and counts in its checksum. */
const bitcoinCash: Coder = {
  encode: (bytes) => {
    const words = bech32.toWords(bytes);
    const rest = cashRest([...words, 0, 0, 0, 0, 0, 0, 0, 0]);
    const checksum = [7n, 6n, 5n, 4n, 3n, 2n, 1n, 0n].map((at) =>
      Number((rest >> (at * 5n)) & 31n),
    );
    return cashLetters.encode([...words, ...checksum]).join('');
  },
  decode: (text) => {
    const words = cashLetters.decode([...text.replace(/^bitcoincash:/, '')]);
    if (cashRest(words) !== 0n) throw new Error('The checksum doesn’t fit');
    return bech32.fromWords(words.slice(0, -8));
  },
};

const hex = (bytes: Uint8Array) => Buffer.from(bytes).toString('hex');

/** Capitals are the checksum; an address without any has none. */
const evm: AddressForm = {
  write: (account) => EvmAddress.checksum(`0x${hex(account.subarray(0, 20))}`),
  read: (address) => {
    const hasChecksum = !/^0x([\da-f]{40}|[\dA-F]{40})$/.test(address);
    if (hasChecksum && !EvmAddress.validate(address)) return undefined;
    return EvmAddress.checksum(address as `0x${string}`);
  },
};

/** Moved to its end and read as a number, an IBAN leaves 1 of 97. */
function ibanRest(iban: string): bigint {
  const moved = iban.slice(4) + iban.slice(0, 4);
  return BigInt(moved.replace(/[A-Z]/g, (letter) => String(letter.charCodeAt(0) - 55))) % 97n;
}

const iban: AddressForm = {
  write: (account) => {
    const number = Array.from(account.subarray(0, 16), (byte) => byte % 10).join('');
    return `LT${String(98n - ibanRest(`LT00${number}`)).padStart(2, '0')}${number}`;
  },
  read: (text) => (ibanRest(text) === 1n ? text : undefined),
};

export const ADDRESS_FORMS = {
  bitcoin: oneOf(segwit('bc'), base58Check(0x00, 0x05)),
  bitcoinCash: oneOf(coded(bitcoinCash, [0x00], 20), coded(bitcoinCash, [0x08], 20)),
  cardano: oneOf(
    ...([0x01, 0x11, 0x21, 0x31].map((kind) => bech32Form('addr', [kind], 56)) as [AddressForm]),
    ...[0x61, 0x71].map((kind) => bech32Form('addr', [kind], 28)),
  ),
  cosmos: bech32Form('cosmos', [], 20),
  dogecoin: base58Check(0x1e, 0x16),
  evm,
  iban,
  litecoin: oneOf(segwit('ltc'), base58Check(0x30, 0x32, 0x05)),
  /** A key without a checksum; names such as "anna.near" are addresses, too. */
  near: { write: (account) => hex(account.subarray(0, 32)), read: (text) => text },
  polkadot: coded(polkadot, [0x00], 32),
  ripple: coded(
    utils.chain(
      utils.checksum(4, (bytes) => twice(bytes).subarray(0, 4)),
      base58xrp,
    ),
    [0x00],
    20,
  ),
  /** A key without a checksum. */
  solana: coded(base58, [], 32),
  stellar: coded(stellar, [0x30], 32),
  ton: oneOf(coded(ton, [0x51, 0x00], 32), coded(ton, [0x11, 0x00], 32)),
  tron: base58Check(0x41),
} satisfies Record<string, AddressForm>;
