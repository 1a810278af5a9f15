import { addressFromScan } from './addressFromScan';

test.each([
  [' bc1qar0srrr7xfkvy\u200b\n', 'bc1qar0srrr7xfkvy'],
  ['bitcoin:bc1qar0srrr7xfkvy?amount=0.1&label=x', 'bc1qar0srrr7xfkvy'],
  ['ethereum:0xAb5801a7@1?value=1', '0xAb5801a7'],
  ['bitcoincash:qpm2qsznhks23?amount=1', 'bitcoincash:qpm2qsznhks23'],
  ['BITCOIN:BC1QAR0SRRR7XFKVY?AMOUNT=0.1', 'bc1qar0srrr7xfkvy'],
  ['BITCOINCASH:QPM2QSZNHKS23', 'bitcoincash:qpm2qsznhks23'],
  ['ton://transfer/EQDt-F_9?amount=1&text=7', 'EQDt-F_9'],
  ['rHb9CJAWyB4rj91?dt=42', 'rHb9CJAWyB4rj91'],
  // An address of capitals alone, and a link that is none.
  ['GA7QYNF7SOWQ3GLR', 'GA7QYNF7SOWQ3GLR'],
  ['https://korvex.com/x?y=1', 'https://korvex.com/x?y=1'],
  // Pays out a token: the first address is the token's contract, not the recipient.
  ['ethereum:0xA0b8/transfer?address=0xAb58', 'ethereum:0xA0b8/transfer?address=0xAb58'],
])('%s holds %s', (text, address) => {
  expect(addressFromScan(text)).toBe(address);
});
