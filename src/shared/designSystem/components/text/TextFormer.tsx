import { t } from '#/shared/localization/t';
import { Text, type TextProps } from './Text';
import { TextSaid } from './TextSaid';

type TextFormerProps = Omit<TextProps, 'children'> & { children: string };

/** A figure that another one beside it has replaced: struck out, which can't be heard. */
export function TextFormer({ children, style, ...props }: TextFormerProps) {
  return (
    <Text {...props} style={[styles.struck, style]}>
      <TextSaid words={t('kit.text.former', { value: children })}>{children}</TextSaid>
    </Text>
  );
}

const styles = { struck: { textDecorationLine: 'line-through' } } as const;
