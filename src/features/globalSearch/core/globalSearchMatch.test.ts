/*
 * Checks how the global search matches pages and ranks currencies. The first tests use small
 * made-up lists, and the last runs the real keyword texts of three languages against words that
 * users may type.
 */
import ukrainian from '../../../../exchange/texts/uk/globalSearch.json';
import chinese from '../../../../exchange/texts/zh_Hans/globalSearch.json';
import english from '../globalSearch.en.json';
import { globalSearchFilterPages, globalSearchTickers } from './globalSearchMatch';

const pages = [
  { label: 'Deposit', keywords: ['add crypto'] },
  { label: 'Buy crypto', keywords: ['crypto card'] },
  { label: 'Crème-brûlée', keywords: [] },
];

// 'cry' finds Buy crypto by its label and then Deposit by a keyword. 'buy cr' is joined to BUYCR
// and runs across two words, while 'uy' starts none.
test.each([
  ['cry', ['Buy crypto', 'Deposit']],
  ['buy cr', ['Buy crypto']],
  ['uy', []],
  ['cryptobuy', []],
  ['BRUL', ['Crème-brûlée']],
  [' ,', []],
])('"%s" finds the pages %j', (text, labels) => {
  expect(globalSearchFilterPages(pages, text).map(({ label }) => label)).toEqual(labels);
});

// WETH comes last, found through the word Ether in its name. Tether only contains the letters
// inside a word, so USDT is left out.
test('the currency that is meant exactly leads those that only begin alike', () => {
  const currencies = [
    { ticker: 'WETH', name: 'Wrapped Ether' },
    { ticker: 'ETHW', name: 'Proof of work' },
    { ticker: 'USDT', name: 'Tether' },
    { ticker: 'ETH', name: 'Ethereum' },
  ];
  const found = globalSearchTickers(currencies, 'ETH').map(({ ticker }) => ticker);
  expect(found).toEqual(['ETH', 'ETHW', 'WETH']);
});

test.each([
  [
    'English',
    english,
    'fee fees stake staking tax pin limit iban gift api dark password kyc bot loan borrow email vip sell verify trading-fees tax-report transaction-hash lost-card stop-loss phone-number sub-account whitelist change-password google-authenticator small-balances',
  ],
  [
    'Ukrainian',
    ukrainian,
    'комісія комісії стейкінг податки пін pin ліміт iban подарункова api темна пароль kyc бот кредит позика пошта email vip fee продати торгові-комісії втрачена-картка пін-код реквізити субакаунт забув-пароль',
  ],
  [
    'Chinese',
    chinese,
    '手续费 质押 税 报税 pin 限额 iban 礼品卡 api 深色 密码 kyc 机器人 贷款 借币 邮箱 vip fee 卖出 挂失 手机号 子账户 修改密码 谷歌验证',
  ],
])('every %s word for what the app has finds a page', (_, texts, words) => {
  // The empty label leaves the keywords as the sole way to match.
  const pages = Object.entries<string>(texts)
    .filter(([key]) => key.startsWith('globalSearch.keywords.'))
    .map(([, keywords]) => ({ label: '', keywords: keywords.split(',') }));
  // Collecting the lost words makes a failure name them.
  const lost = words.split(' ').filter((word) => !globalSearchFilterPages(pages, word).length);
  expect(lost).toEqual([]);
});
