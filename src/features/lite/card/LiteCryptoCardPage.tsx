import { LiteMainPage } from '../main/LiteMainPage';

type LiteCryptoCardPageProps = {
  /** The card currency that a link named. */
  currency?: string;
  /** Whether the page is in front of the user. */
  isVisible: boolean;
  /** A card promotion that a link brought. */
  promoToken?: string;
};

/** The card's page of the main tab, to be drawn in a `LiteMainPage`. */
export function LiteCryptoCardPage(_props: LiteCryptoCardPageProps) {
  return <LiteMainPage>{null}</LiteMainPage>;
}
