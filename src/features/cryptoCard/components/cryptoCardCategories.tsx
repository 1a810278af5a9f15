/*
 * Gives a transaction category its icon, colour and translated name. Labels arrive as plain
 * strings and pass through one check, which turns an unknown label into the "other" category
 * before anything is looked up. The icon component combines the two lookups, while the separate
 * functions serve callers that need just one of the values.
 */
import Banknote from 'lucide-react-native/icons/banknote';
import BookOpen from 'lucide-react-native/icons/book-open';
import CarTaxiFront from 'lucide-react-native/icons/car-taxi-front';
import Clapperboard from 'lucide-react-native/icons/clapperboard';
import Fuel from 'lucide-react-native/icons/fuel';
import Gamepad from 'lucide-react-native/icons/gamepad-2';
import Hammer from 'lucide-react-native/icons/hammer';
import Landmark from 'lucide-react-native/icons/landmark';
import Laptop from 'lucide-react-native/icons/laptop';
import Lightbulb from 'lucide-react-native/icons/lightbulb';
import Luggage from 'lucide-react-native/icons/luggage';
import PawPrint from 'lucide-react-native/icons/paw-print';
import Pill from 'lucide-react-native/icons/pill';
import Plane from 'lucide-react-native/icons/plane';
import Repeat from 'lucide-react-native/icons/repeat';
import Shirt from 'lucide-react-native/icons/shirt';
import ShoppingBag from 'lucide-react-native/icons/shopping-bag';
import ShoppingBasket from 'lucide-react-native/icons/shopping-basket';
import Smartphone from 'lucide-react-native/icons/smartphone';
import Sparkles from 'lucide-react-native/icons/sparkles';
import Utensils from 'lucide-react-native/icons/utensils';
import Volleyball from 'lucide-react-native/icons/volleyball';
import WashingMachine from 'lucide-react-native/icons/washing-machine';
import { CryptoCardTransactionCategory } from '#/shared/api/core/enums/cryptoCardEnums';
import {
  type IconDrawing,
  IconFramed,
  type IconProps,
  type ThemeColorName,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';

/**
 * The pair's order matters: the functions below read the icon at index 0 and the colour at index
 * 1. `Record` over the enum makes the compiler ask for an entry here when a category is added. The
 * keys are also the list of known labels, so an entry decides whether a label is recognised.
 */
const LOOKS: Record<CryptoCardTransactionCategory, [IconDrawing, ThemeColorName]> = {
  airlines: [Plane, 'accentGreen'],
  appliances: [WashingMachine, 'accentOrange'],
  atm_withdrawal: [Banknote, 'accentOrange'],
  auto: [Fuel, 'accentLimeInvert'],
  beauty: [Sparkles, 'accentRose'],
  books: [BookOpen, 'accentBlue'],
  clothing: [Shirt, 'accentGreen'],
  communal: [Lightbulb, 'accentOrange'],
  computer_software: [Laptop, 'accentBlue'],
  entertainment: [Clapperboard, 'accentLimeInvert'],
  food: [Utensils, 'accentGreen'],
  gaming: [Gamepad, 'accentBlue'],
  groceries: [ShoppingBasket, 'accentOrange'],
  medicine: [Pill, 'accentBlue'],
  mobile: [Smartphone, 'accentBlue'],
  pets: [PawPrint, 'accentBrown'],
  recreation: [Volleyball, 'accentViolet'],
  repairs: [Hammer, 'accentViolet'],
  subscriptions: [Repeat, 'accentRose'],
  taxes: [Landmark, 'accentRose'],
  taxi: [CarTaxiFront, 'accentViolet'],
  travel: [Luggage, 'accentRose'],
  other: [ShoppingBag, 'accentGrey'],
};

/** The service may know categories that the app doesn't. */
function categoryOf(label: string): CryptoCardTransactionCategory {
  // `Object.hasOwn` looks at the table's own keys only. With `in`, a label such as "constructor"
  // would be found on the prototype and the lookup would give no icon. "taxi" is returned as it
  // is, while a label missing from the table, say "casino", becomes `Other`. The cast holds
  // because the keys are exactly the enum's values.
  return Object.hasOwn(LOOKS, label)
    ? (label as CryptoCardTransactionCategory)
    : CryptoCardTransactionCategory.Other;
}

/**
 * "taxi" gives `CarTaxiFront`; an unknown label gives `ShoppingBag`, never `undefined`.
 */
export function cryptoCardTransactionCategoryIconVariant(label: string): IconDrawing {
  return LOOKS[categoryOf(label)][0];
}

/**
 * Several categories share a colour, so a colour alone doesn't identify one. Unknown labels are
 * grey.
 */
export function cryptoCardTransactionCategoryColor(label: string): ThemeColorName {
  return LOOKS[categoryOf(label)][1];
}

/**
 * The label is narrowed before it enters the translation key, so a category that the app doesn't
 * know reads as "other" instead of asking for a text that doesn't exist. A new category needs a
 * text under `cryptoCard.category` too.
 */
export function cryptoCardTransactionCategoryName(label: string): string {
  return t(`cryptoCard.category.${categoryOf(label)}`);
}

export function CryptoCardTransactionCategoryIcon({
  category,
  color,
  ...props
}: Omit<IconProps, 'Icon'> & { category: string }) {
  // `color` is taken out of the props so that an explicit `undefined` still falls back to the
  // category's colour.
  return (
    <IconFramed
      {...props}
      color={color ?? cryptoCardTransactionCategoryColor(category)}
      Icon={cryptoCardTransactionCategoryIconVariant(category)}
    />
  );
}
