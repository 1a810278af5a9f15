/*
 * Paints the selected card's design behind the top of the dashboard, below two shades that keep
 * the content readable. The designs of all shown cards are stacked and only the chosen one is
 * opaque, so a change of card fades between them. Pulling and tilting drive live values that style
 * two nested views directly.
 */
import { useEffect, useRef, useState } from 'react';
import { View } from 'react-native';
import { Picture } from '#/platform/Picture';
import { pullListen } from '#/platform/pull';
import { useQuery } from '#/shared/api/core/query/useQuery';
import {
  backgroundImageStyle,
  motion,
  Styles,
  useLiveStyle,
  useStore,
} from '#/shared/designSystem';
import { useTilt } from '#/shared/designSystem/components/hooks/useTilt';
import { liveMake } from '#/shared/other/core/live';
import { cryptoCardBenefitsQuery } from '../core/api/cryptoCardService';
import { CRYPTO_CARD_WIDTH } from '../core/cryptoCardConstants';
import { cryptoCardStore } from '../core/cryptoCardStore';
import { useCryptoCardAccount } from '../core/useCryptoCardAccount';
import { useCryptoCardDashboardCards, useCryptoCardSelectActive } from '../core/useCryptoCardCards';
import { getIpxImageUrl } from '../utils/getIpxImageUrl';
import { TOP_COLOR } from './dashboardLayout';

const CRYPTO_CARD_BG_SHIFT_SENSITIVITY = 20;
/**
 * Used twice: it caps how far the tilt moves the picture, and it sets how much wider the picture
 * is drawn to cover that movement.
 */
const CRYPTO_CARD_BG_MAX_SHIFT = 14;
/** Points that the picture reaches above its section. */
const OVERHANG = 44;
/** The picture follows the finger less far than it goes. */
const PULL_RESISTANCE = 0.3;

/** The selected card's design behind the top section. It leans with the phone, and stretches when pulled. */
export function CryptoCardAnimatedSkinBackground() {
  const { provider } = useCryptoCardAccount();
  const cardId = useStore(cryptoCardStore, (state) => state.lastCardId);
  const cards = useCryptoCardDashboardCards();
  const { data: benefits } = useQuery(cryptoCardBenefitsQuery({ provider }));
  const selected = useCryptoCardSelectActive({ cardId });
  // An account known to have no cards gets the design from the benefits. While the cards are still
  // unknown there is no design at all, and only the ground colour shows.
  const skins = cards?.length === 0 ? [benefits?.skin] : (cards ?? []).map(({ skin }) => skin);
  const shown = (selected?.skin ?? benefits?.skin)?.imageUrlFront;
  // Cards may share a design, and the address serves as the key below, so repeats are removed
  // along with empty addresses.
  const addresses = [...new Set(skins.map((skin) => skin?.imageUrlFront ?? ''))].filter(Boolean);

  const stretched = useRef<View>(null);
  // Made once and kept for the component's life, so the listener and the style below share one
  // value and pulling need not set state.
  const [pull] = useState(() => liveMake(0));
  useEffect(
    () =>
      pullListen(stretched.current, {
        onPull: (distance) => pull.set(distance * PULL_RESISTANCE),
        onRelease: () => pull.set(0),
      }),
    [pull],
  );
  // A pull of 100 becomes 30 points, which moves the box up by 15 and stretches it to 1.15 of its
  // height. There is no transition while the finger moves, so the picture keeps up with it; the
  // return to 0 takes 250 ms.
  useLiveStyle(stretched, pull, (points) => ({
    transform: `translateY(${-points / 2}px) scaleY(${1 + points / 200})`,
    transition: points === 0 ? 'transform 250ms ease-out' : 'none',
  }));

  // A view of its own for the tilt, because both effects write `transform` and would overwrite
  // each other on one view.
  const shifted = useRef<View>(null);
  const tilt = useTilt({
    max: CRYPTO_CARD_BG_MAX_SHIFT,
    sensitivity: CRYPTO_CARD_BG_SHIFT_SENSITIVITY,
  });
  // The width grows to 1.14. On a section 390 points wide that adds about 27 on each side, more
  // than the 14 that a tilt can shift it, so no edge comes into sight.
  useLiveStyle(shifted, tilt, ({ pitch, roll }) => ({
    transform: `translate(${-roll}px, ${-pitch}px) scaleX(${1 + CRYPTO_CARD_BG_MAX_SHIFT / 100})`,
  }));

  return (
    <View style={styles.clip}>
      <View ref={stretched} style={styles.box}>
        <View ref={shifted} style={Styles.absoluteFill}>
          {addresses.map((imageUrl) => (
            <View key={imageUrl} style={[styles.fading, { opacity: imageUrl === shown ? 1 : 0 }]}>
              <Picture
                source={getIpxImageUrl({ imageUrl, width: CRYPTO_CARD_WIDTH })}
                style={styles.picture}
              />
            </View>
          ))}
        </View>
      </View>
      <View style={styles.dim} />
      <View style={styles.gradient} />
    </View>
  );
}

/**
 * The gradients append two hex digits of opacity to `TOP_COLOR.ground`, so that colour has to be
 * written as six hex digits: `88` is about 53%, `33` is 20% and `aa` about 67%. The clip takes no
 * touches, which leaves them to the content.
 */
const styles = Styles.create({
  clip: {
    ...Styles.absoluteFill,
    backgroundColor: TOP_COLOR.ground,
    overflow: 'hidden',
    pointerEvents: 'none',
  },
  box: { ...Styles.absoluteFill, bottom: 2, top: -OVERHANG },
  fading: motion({
    ...Styles.absoluteFill,
    transitionDuration: '400ms',
    transitionProperty: 'opacity',
  }),
  picture: { height: '100%', objectFit: 'cover', width: '100%' },
  dim: {
    ...Styles.absoluteFill,
    // Deepest behind the header, so that white lettering stands on a light design too.
    ...backgroundImageStyle(`linear-gradient(${TOP_COLOR.ground}88, ${TOP_COLOR.ground}33)`),
    backgroundColor: 'rgba(0, 0, 0, 0.35)',
  },
  gradient: {
    ...backgroundImageStyle(`linear-gradient(transparent, ${TOP_COLOR.ground}aa)`),
    bottom: 0,
    height: 210,
    left: 0,
    position: 'absolute',
    right: 0,
  },
});
