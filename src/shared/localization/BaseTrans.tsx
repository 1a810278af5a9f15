import {
  type ComponentType,
  cloneElement,
  Fragment,
  type ReactElement,
  type ReactNode,
} from 'react';
import { Text } from '#/shared/designSystem/components/text/Text';
import { i18n } from '#/shared/localization/core/i18n';
import { type RichText, richTextParse } from './core/richText';
import type { TranslationValues } from './t';
import { t } from './t';
import { useTranslation } from './useTranslation';

type BaseTransProps = {
  i18nKey: string;
  /** Elements by tag name: `<Link />` or `<Link>words</Link>` in the text. */
  components?: Record<string, ReactElement>;
  values?: TranslationValues;
  /** Picks the plural form. */
  count?: number;
  /** The text used while the key has none. */
  defaults?: string;
  /** Draws the result; body text when none is given. */
  // biome-ignore lint/suspicious/noExplicitAny: takes whatever component the caller draws with
  parent?: ComponentType<any>;
  // biome-ignore lint/suspicious/noExplicitAny: further properties go to the parent
  [property: string]: any;
};

/** A translated text with elements in it. */
export function BaseTrans(props: BaseTransProps) {
  const {
    i18nKey,
    components = {},
    values,
    count,
    defaults,
    parent: Parent = Text,
    ...own
  } = props;
  const { language } = useTranslation();

  const data = count === undefined ? values : { ...values, count };
  // Values are filled in after the tags were read: a "<" in a value is only a "<".
  const text = t(i18nKey, { ...data, defaultValue: defaults, skipInterpolation: true });
  const fill = (part: string) => valuesFill(part, language, data);

  return <Parent {...own}>{richTextDraw(richTextParse(text), components, fill)}</Parent>;
}

function valuesFill(text: string, language: string, values: TranslationValues = {}): string {
  return i18n.services.interpolator.interpolate(text, values, language, values);
}

function richTextDraw(
  richText: RichText,
  components: Record<string, ReactElement>,
  fill: (text: string) => string,
): ReactNode[] {
  return richText.map((part, index) => {
    if (typeof part === 'string') return fill(part);
    const words = part.children ? richTextDraw(part.children, components, fill) : [];
    const element = components[part.tag] ?? <Fragment />;
    // biome-ignore lint/suspicious/noArrayIndexKey: the parts of a text have no other identity
    return cloneElement(element, { key: index }, ...words);
  });
}
