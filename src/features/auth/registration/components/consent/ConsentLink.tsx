import type { ReactNode } from 'react';
import { type Color, Styles, TextVirtual } from '#/shared/designSystem';
import { useNavigation } from '#/shared/navigation/core/useNavigation';

type ConsentLinkProps = {
  /** Of a legal page on the exchange's web site. */
  path: string;
  titleKey: string;
  color?: Color;
  children?: ReactNode;
};

/** Words in a sentence that open what they speak of. */
export function ConsentLink({ path, titleKey, color = 'link', children }: ConsentLinkProps) {
  const navigation = useNavigation();
  return (
    <TextVirtual
      accessibilityRole="link"
      color={color}
      onPress={(event) => {
        // The sentence around it ticks its box.
        event.stopPropagation();
        navigation.navigate('WebView', { path, titleKey });
      }}
      style={styles.link}
    >
      {children}
    </TextVirtual>
  );
}

const styles = Styles.create({ link: { textDecorationLine: 'underline' } });
