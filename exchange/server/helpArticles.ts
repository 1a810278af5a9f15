/*
 * Holds the help centre's articles in English and Ukrainian and picks one by the last part of the
 * path. `helpArticle` looks the name up in `ARTICLES`; an empty name gives an index of the
 * articles in `LISTED`. There is a page for every path, since an unknown name falls back to the
 * article on deposits. Readers of any language but Ukrainian get English.
 */
import type { Language } from '../engine/languages';
import { type WebPage, type WrittenPage, writtenPage } from './writtenPage';

/** The help centre has no Chinese. */
type Article = Readonly<Record<'en' | 'uk', WrittenPage>>;

/**
 * Also the answer for every name that `ARTICLES` doesn't know, so an outdated link ends here and
 * not at an error.
 */
const DEPOSITS: Article = {
  en: [
    'How deposits work',
    'Choose the currency and the network, then send to the address that the app shows.',
    'The money arrives once the network has confirmed the transfer.',
  ],
  uk: [
    'Як працюють поповнення',
    'Виберіть валюту й мережу, а тоді надішліть кошти на адресу, яку показує застосунок.',
    'Гроші надійдуть, щойно мережа підтвердить переказ.',
  ],
};

/**
 * Found by a number, not by a word: the key in `ARTICLES` has to equal the end of the link
 * exactly.
 */
const BUYING: Article = {
  en: [
    'Buying crypto',
    'Verify your identity, enter the amount and choose how to pay. The fee shows before you confirm.',
    'The crypto arrives in your main balance once your bank has approved the payment.',
  ],
  uk: [
    'Купівля крипти',
    'Підтвердьте особу, введіть суму й виберіть спосіб оплати. Комісію видно до підтвердження.',
    'Крипта надійде на основний баланс, щойно банк схвалить платіж.',
  ],
};

/**
 * The first string is both the article's title and its link on the index, so a change shows in
 * both places.
 */
const EARN: Article = {
  en: [
    'How Earn works',
    'A fixed plan keeps your deposit for its term, at a rate that is set when you open it.',
    'A flexible plan earns every hour and pays every day. You can withdraw at any time.',
  ],
  uk: [
    'Як працює «Заробіток»',
    'Фіксований план тримає ваш внесок до кінця строку за ставкою, визначеною під час відкриття.',
    'Гнучкий план нараховує дохід щогодини й виплачує щодня. Забрати кошти можна будь-коли.',
  ],
};

const SUB_ACCOUNTS: Article = {
  en: [
    'Sub-accounts',
    'A sub-account has balances and orders of its own, and belongs to your main account.',
    'Moving funds between your main account and its sub-accounts is instant and free.',
  ],
  uk: [
    'Субакаунти',
    'Субакаунт має власні баланси й ордери та належить вашому основному акаунту.',
    'Перекази між основним акаунтом і субакаунтами миттєві й безкоштовні.',
  ],
};

/**
 * Not in `LISTED`: only a direct link leads here. The same goes for the articles on mining,
 * leverage and KXT.
 */
const BONUS: Article = {
  en: [
    'Bonus money as collateral',
    'A bonus is meant for trading. It can’t be transferred or withdrawn, and it lapses on its expiry date.',
  ],
  uk: [
    'Бонус як застава',
    'Бонус призначений для торгівлі. Його не можна переказати чи вивести, і він згорає, коли спливає його термін.',
  ],
};

/**
 * Its key is a number followed by words, and all of it has to match. The number alone would show
 * the article on deposits.
 */
const MINING: Article = {
  en: [
    'Connecting to the mining pool',
    'Create a pool account. In each miner’s settings, enter one of the pool’s addresses and a worker name of the form account.worker.',
    'A worker shows on the dashboard a few minutes after its first share.',
  ],
  uk: [
    'Підключення до майнінг-пулу',
    'Створіть акаунт пулу. У налаштуваннях кожного майнера вкажіть одну з адрес пулу та ім’я воркера у вигляді account.worker.',
    'Воркер з’явиться на панелі за кілька хвилин після першої частки роботи.',
  ],
};

const LEVERAGE: Article = {
  en: [
    'Leverage and risk',
    'Leverage multiplies what you trade with, and so both profits and losses.',
    'When losses use up your margin, the position is closed by force and the margin is gone.',
  ],
  uk: [
    'Плече й ризик',
    'Плече збільшує суму, якою ви торгуєте, а отже, і прибуток, і збиток.',
    'Коли збитки з’їдають маржу, позицію примусово закривають, і маржу втрачено.',
  ],
};

/**
 * Tells two things apart: KXT that is merely in a wallet lowers trading fees, while locked KXT
 * also makes borrowing cheaper.
 */
const KXT: Article = {
  en: [
    'Holding and owning KXT',
    'KXT in your wallets lowers your trading fees.',
    'KXT that you lock in holding also lowers what borrowed funds cost.',
  ],
  uk: [
    'Утримання й володіння KXT',
    'KXT на ваших балансах зменшує торгові комісії.',
    'KXT, який ви утримуєте, ще й здешевлює позичені кошти.',
  ],
};

/** The help centre's articles that the app links to, by the end of their address. */
const ARTICLES = new Map([
  ['deposits', DEPOSITS],
  ['9789342631069', BUYING],
  ['18507753585565', EARN],
  ['15908732354333', SUB_ACCOUNTS],
  ['24917403485341', BONUS],
  ['19950962538909-Connecting-to-Korvex-Mining-Pool', MINING],
  ['leverage', LEVERAGE],
  ['kxt-holding-and-owning', KXT],
]);
/**
 * Shown on the index in this order. Each name has to be a key of `ARTICLES` too: the index reads
 * the title without a check and would throw on a name that isn't there.
 */
const LISTED = ['deposits', '9789342631069', '18507753585565', '15908732354333'];

/** The help centre itself is the one whose address ends with a slash. */
export function helpArticle(path: string, language: Language): WebPage {
  // Chinese falls to English here, because an `Article` has no text for it.
  const written = language === 'uk' ? 'uk' : 'en';
  // A path that ends with `articles/leverage` gives `leverage`, and one that ends with a slash
  // gives an empty name. Splitting a string by a slash always leaves at least one part, so there
  // is a last one.
  const name = path.split('/').at(-1)!;
  if (name) return writtenPage((ARTICLES.get(name) ?? DEPOSITS)[written]);
  // The links are relative and rely on the slash at the end of the index's address: from there
  // `articles/deposits` is one level below. Without that slash the browser would replace the last
  // part of the address.
  const rows = LISTED.map(
    (each) => `<li><a href="articles/${each}">${ARTICLES.get(each)![written][0]}</a></li>`,
  );
  return {
    title: written === 'uk' ? 'Центр допомоги' : 'Help centre',
    body: `<ul>${rows.join('')}</ul>`,
  };
}
