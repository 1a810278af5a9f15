/** @jest-environment node */
import { ADDRESS_FORMS } from './addresses';
import { addressMake, CHAINS, type ChainCode } from './networkTable';

/** A letter's neighbour on the keyboard, or in the alphabet. */
function slip(address: string, at: number): string {
  const letter = address[at]!;
  // The new letter always differs from the old one: a small letter becomes q, q becomes p, 3
  // becomes 4, and everything else becomes 3. These four are in both the Base58 and the Bech32
  // alphabet, so there the checksum has to catch the slip.
  const other = /[a-z]/.test(letter) ? (letter === 'q' ? 'p' : 'q') : letter === '3' ? '4' : '3';
  return address.slice(0, at) + other + address.slice(at + 1);
}

// From the documents of the networks and their wallets.
test.each([
  ['BTC', '1A1zP1eP5QGefi2DMPTfTL5SLmv7DivfNa'],
  ['BTC', '3P14159f73E4gFr7JterCCQh9QjiTjiZrG'],
  ['BTC', 'bc1qw508d6qejxtdg4y5r3zarvary0c5xw7kv8f3t4'],
  ['BTC', 'bc1qrp33g0q5c5txsp9arysrx4k6zdkfs4nce4xj0gdcccefvpysxf3qccfmv3'],
  ['BTC', 'bc1p0xlxvlhemja6c4dqv22uapctqupfhlxm9h8z3k2e72q4k9hcz7vqzk5jj0'],
  ['ERC20', '0x5aAeb6053F3E94C9b9A09f33669435E7Ef1BeAed'],
  ['TRC20', 'TR7NHqjeKQxGTCi8q8ZY4pL8otSzgjLj6t'],
  ['XRP', 'rHb9CJAWyB4rj91VRWn96DkukG4bwdtyTh'],
  ['ADA', 'addr1vx2fxv2umyhttkxyxp8x0dlpdt3k6cwng5pxj3jhsydzers66hrl8'],
  ['DOGE', 'DH5yaieqoZN36fDVciNyRueRGvGLR3mr7L'],
  ['DOT', '15oF4uVJwmo4TdGW7VfQxNLavjCXviqxT9S1MgbjMNHr6Sp5'],
  ['LTC', 'LM2WMpR1Rp6j3Sa59cMXMs1SPzj9eXpGc1'],
  ['ATOM', 'cosmos1fl48vsnmsdzcv85q5d2q4z5ajdha8yu34mf0eh'],
  ['TON', 'EQDtFpEwcFAEcRe5mLVh2N6C0x-_hJEM7W61_JLnSF74p4q2'],
  ['BCH', 'bitcoincash:qpm2qsznhks23z7629mms6s4cwef74vcwvy22gdx6a'],
  ['XLM', 'GA7QYNF7SOWQ3GLR2BGMZEHXAVIRZA4KVWLTJJFC7MGXUA74P7UJVSGZ'],
  ['SEPA', 'GB82WEST12345698765432'],
] as [ChainCode, string][])('%s takes %s, and none with a wrong letter', (code, address) => {
  const { addressForm, addressPattern } = CHAINS[code];
  expect(address).toMatch(new RegExp(addressPattern));
  // Containing is enough, because the form for BCH gives the address back without its
  // "bitcoincash:".
  expect(address).toContain(addressForm.read(address));
  // Index 14 lies behind even the longest prefix, the 12 letters of "bitcoincash:". In the IBAN of
  // 22 letters it is the same place as the eighth from the end.
  for (const at of [address.length - 1, address.length - 8, 14]) {
    expect(addressForm.read(slip(address, at))).toBeUndefined();
  }
});

test('an address without capitals has no checksum, and is the same as the one with them', () => {
  const address = '0x5aAeb6053F3E94C9b9A09f33669435E7Ef1BeAed';
  expect(ADDRESS_FORMS.evm.read(address.toLowerCase())).toBe(address);
  // The x stays small, since the form looks for a literal 0x before the digits.
  expect(ADDRESS_FORMS.evm.read(`0x${address.slice(2).toUpperCase()}`)).toBe(address);
});

// The codes come from the table itself, so a chain added there is tested here as well.
test.each(Object.keys(CHAINS) as ChainCode[])(
  'the exchange’s own addresses on %s are valid',
  (code) => {
    const { addressForm, addressPattern } = CHAINS[code];
    for (const seed of ['a', 'b', 'c']) {
      const address = addressMake(code, seed);
      expect(address).toMatch(new RegExp(addressPattern));
      // Here the text must come back unchanged: what the form writes is already the network's own
      // spelling.
      expect(addressForm.read(address)).toBe(address);
    }
  },
);
