/*
 * Picks one of four vector drawings by KYC status and sets it over two faint discs. A drawing is a
 * stack of layers with the same 320 by 320 viewBox, so shapes in different layers line up although
 * each layer can move by itself. The movement lives in the looping styles at the end and is handed
 * to a layer as a whole. Under reduced motion it is left out and the shapes rest at their drawn
 * coordinates, so a drawing has to make sense when still.
 */
import type { ReactNode } from 'react';
import { View, type ViewStyle } from 'react-native';
import { Circle, Path, Rect, Svg } from 'react-native-svg';
import { KycTierStatus } from '#/features/kyc/core/kycEnums';
import { reducedMotion } from '#/platform/reducedMotion';
import { COLOR_WHITE, colorByName, colorRaw, motion, Styles } from '#/shared/designSystem';

const lime = colorByName('lime', '500');
const ink = colorByName('space', '900');
const line = { strokeLinecap: 'round', strokeLinejoin: 'round' } as const;

/** Layers lie on each other, so that each can move by shares of the whole picture. */
function Layer({ children, moving }: { children: ReactNode; moving?: ViewStyle }) {
  // Percentages in a translate refer to the layer's own size, which is that of the picture, so 14%
  // equals 44.8 viewBox units at any size. With reduced motion the style entry is false, which
  // React Native ignores.
  return (
    <View style={[Styles.absoluteFill, !reducedMotion() && moving]}>
      <Svg height="100%" viewBox="0 0 320 320" width="100%">
        {children}
      </Svg>
    </View>
  );
}

/** An identity card that a beam runs over. */
function Identity() {
  // The beam is drawn in the middle of the card and swings 44.8 units each way. Its glow, from 146
  // to 174, thus reaches from about 101 to 219 and stays on the card, which spans 100 to 220.
  return (
    <>
      <Layer>
        <Rect fill={COLOR_WHITE} height={120} rx={16} width={180} x={70} y={100} />
        <Circle cx={114} cy={146} fill={ink} r={17} />
        <Path d="M86 198a28 26 0 0 1 56 0z" fill={ink} />
        <Path
          d="M164 138h58M164 160h42M164 182h50"
          stroke={ink}
          strokeOpacity={0.25}
          {...line}
          strokeWidth={9}
        />
        <Path
          d="M44 102V86a12 12 0 0 1 12-12h16M248 74h16a12 12 0 0 1 12 12v16M276 218v16a12 12 0 0 1-12 12h-16M72 246H56a12 12 0 0 1-12-12v-16"
          fill="none"
          stroke={COLOR_WHITE}
          {...line}
          strokeWidth={5}
        />
      </Layer>
      <Layer moving={styles.beam}>
        <Rect fill={lime} fillOpacity={0.25} height={28} width={180} x={70} y={146} />
        <Path d="M56 160h208" stroke={lime} {...line} strokeWidth={5} />
      </Layer>
    </>
  );
}

/** Papers under a magnifying glass. */
function Papers() {
  // The ticks and the grey text lines share the rows 112, 152 and 192, so a row has to be changed
  // in both. The glass rests with its centre at 204, 204 and wanders over the sheet from there.
  return (
    <>
      <Layer>
        <Rect
          fill={COLOR_WHITE}
          fillOpacity={0.3}
          height={172}
          rx={16}
          transform="rotate(-9 160 160)"
          width={132}
          x={88}
          y={74}
        />
        <Rect fill={COLOR_WHITE} height={172} rx={16} width={132} x={94} y={74} />
        {[112, 152, 192].map((y) => (
          <Path
            d={`M116 ${y}l6 6 11-12`}
            fill="none"
            key={y}
            stroke={ink}
            {...line}
            strokeWidth={5}
          />
        ))}
        <Path
          d="M152 112h50M152 152h36M152 192h44"
          stroke={ink}
          strokeOpacity={0.25}
          {...line}
          strokeWidth={9}
        />
      </Layer>
      <Layer moving={styles.glass}>
        <Path d="M229 229l30 30" stroke={lime} {...line} strokeWidth={13} />
        <Circle
          cx={204}
          cy={204}
          fill={colorRaw(255, 255, 255, 0.45)}
          r={34}
          stroke={lime}
          strokeWidth={8}
        />
      </Layer>
    </>
  );
}

function Coin({ x }: { x: number }) {
  return (
    <>
      <Circle cx={x} cy={100} fill={lime} r={23} />
      <Circle cx={x} cy={100} fill="none" r={15} stroke={ink} strokeOpacity={0.5} strokeWidth={3} />
    </>
  );
}

/** Coins that drop into a wallet. */
function Wallet() {
  // Later layers are painted over earlier ones, so the wallet must come last to cover the coins as
  // they fall.
  return (
    <>
      <Layer moving={styles.coin}>
        <Coin x={126} />
      </Layer>
      <Layer moving={styles.coinLater}>
        <Coin x={188} />
      </Layer>
      <Layer>
        <Rect fill={COLOR_WHITE} height={112} rx={20} width={176} x={72} y={138} />
        <Path d="M90 160h140" stroke={ink} strokeOpacity={0.2} {...line} strokeWidth={5} />
        <Rect fill={ink} height={40} rx={20} width={66} x={196} y={178} />
        <Circle cx={217} cy={198} fill={lime} r={8} />
      </Layer>
    </>
  );
}

function Shield() {
  return (
    <Layer>
      <Path d="M160 74l66 24v58c0 44-28 75-66 92-38-17-66-48-66-92V98z" fill={COLOR_WHITE} />
      <Path d="M138 138l44 44M182 138l-44 44" stroke={ink} {...line} strokeWidth={11} />
    </Layer>
  );
}

/**
 * Statuses without an entry fall back to the identity card, so a new status still gets a picture.
 */
const DRAWINGS: Partial<Record<KycTierStatus, () => ReactNode>> = {
  [KycTierStatus.Completed]: Wallet,
  [KycTierStatus.Rejected]: Shield,
  [KycTierStatus.Submitted]: Papers,
};

/** What a new account's next step is about. */
export function TimelinePicture({ size, status }: { size: number; status: KycTierStatus }) {
  const Drawing = DRAWINGS[status] ?? Identity;
  // The outer ring shrinks to 0.9 of its radius of 150, which is 135, so it stays visible around
  // the still disc of 112.
  return (
    <View aria-hidden style={{ height: size, width: size }}>
      <Layer moving={styles.ring}>
        <Circle cx={160} cy={160} fill={COLOR_WHITE} fillOpacity={0.06} r={150} />
      </Layer>
      <Layer>
        <Circle cx={160} cy={160} fill={COLOR_WHITE} fillOpacity={0.08} r={112} />
      </Layer>
      <Drawing />
    </View>
  );
}

const forEver = { animationIterationCount: 'infinite', animationTimingFunction: 'ease-in-out' };
/**
 * At 24% a coin has sunk 76.8 units, to a centre near 177, and lies wholly behind the wallet, so
 * its sudden vanishing at 51% goes unseen. It is transparent at both ends of the cycle, which
 * hides the jump back to the top. The fill mode applies the first frame during a delay too;
 * without it the later coin would hang in view until its turn.
 */
const drop = motion({
  ...forEver,
  animationDuration: '3600ms',
  animationFillMode: 'both',
  animationKeyframes: {
    '0%': { opacity: 0, transform: 'translateY(-14%)' },
    '20%': { opacity: 1, transform: 'translateY(-4%)' },
    '50%': { opacity: 1, transform: 'translateY(24%)' },
    '51%': { opacity: 0, transform: 'translateY(24%)' },
    '100%': { opacity: 0, transform: 'translateY(24%)' },
  },
});

/**
 * Ring and beam alternate direction to avoid a jump, while the glass returns to its start within
 * its own keyframes. The later coin waits 1800ms, half of the 3600ms cycle, so the two drop in
 * turn.
 */
const styles = Styles.create({
  ring: motion({
    ...forEver,
    animationDirection: 'alternate',
    animationDuration: '3s',
    animationKeyframes: { from: { transform: 'scale(0.9)' }, to: { transform: 'scale(1)' } },
  }),
  beam: motion({
    ...forEver,
    animationDirection: 'alternate',
    animationDuration: '2s',
    animationKeyframes: {
      from: { transform: 'translateY(-14%)' },
      to: { transform: 'translateY(14%)' },
    },
  }),
  glass: motion({
    ...forEver,
    animationDuration: '6s',
    animationKeyframes: {
      '0%': { transform: 'translate(0, 0)' },
      '30%': { transform: 'translate(-16%, -12%)' },
      '60%': { transform: 'translate(-2%, -26%)' },
      '100%': { transform: 'translate(0, 0)' },
    },
  }),
  coin: drop,
  coinLater: { ...drop, ...motion({ animationDelay: '1800ms' }) },
});
