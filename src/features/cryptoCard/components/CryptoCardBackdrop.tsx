import { View, type ViewProps } from 'react-native';
import { backgroundImageStyle, Styles } from '#/shared/designSystem';

export const CRYPTO_CARD_BACKDROP_COLOR = '#0c0d16';

/** The night sky on which a card is presented, in either theme. It centres what it holds. */
export function CryptoCardBackdrop({ style, ...props }: ViewProps) {
  return <View {...props} style={[styles.backdrop, style]} />;
}

const styles = Styles.create({
  backdrop: {
    ...backgroundImageStyle(
      'radial-gradient(70% 70% at 12% 100%, rgba(79, 107, 255, 0.6), transparent),' +
        'radial-gradient(60% 60% at 95% 60%, rgba(155, 92, 246, 0.4), transparent)',
    ),
    alignItems: 'center',
    backgroundColor: CRYPTO_CARD_BACKDROP_COLOR,
    justifyContent: 'center',
    overflow: 'hidden',
  },
});
