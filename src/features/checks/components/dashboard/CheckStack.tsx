// Checks that lie on each other like cards in a wallet. The browser draws all of their movement.

import { type ReactNode, useEffect, useEffectEvent, useRef, useState } from 'react';
import { type ScrollView, useWindowDimensions, View } from 'react-native';
import { reducedMotion } from '#/platform/reducedMotion';
import { scrollOffsetListen } from '#/platform/scrollOffset';
import {
  BaseScrollView,
  motion,
  Pressable,
  RADIUS,
  SPACE,
  Styles,
  ThemeProvider,
  useRemoveInsetsScrollView,
  useScreenContentWidth,
} from '#/shared/designSystem';
import type { CheckDetails } from '../../core/api/checks';
import { CHECK_ASPECT_RATIO, CHECK_WIDTH_MAX, CheckPicture } from '../CheckPicture';
import { CheckStatus } from '../checkRows';

export const CHECK_TRAVEL_TIME = 360;
const FADE_TIME = 180;
/** The share of a card that the next one covers. */
const OVERLAP = 0.54;
/** The drawn cards change by so many at a time, and reach as far beyond the view. */
const BATCH = 4;

export function useCheckSize() {
  const width = Math.min(useScreenContentWidth(), CHECK_WIDTH_MAX);
  const height = width / CHECK_ASPECT_RATIO;
  return { width, height, step: Math.round(height * (1 - OVERLAP)) };
}

type CheckItemProps = {
  check: CheckDetails;
  top: number;
  /** How far it has travelled from its place. */
  offset: number;
  isFaded: boolean;
  onPress: (check: CheckDetails) => void;
};

function CheckItem({ check, isFaded, offset, onPress, top }: CheckItemProps) {
  return (
    <View
      aria-hidden={isFaded}
      pointerEvents={isFaded ? 'none' : 'auto'}
      style={[
        styles.item,
        { top, opacity: isFaded ? 0 : 1, transform: [{ translateY: offset }] },
        !reducedMotion() && styles.moving,
      ]}
    >
      <Pressable
        disabled={isFaded}
        onPress={() => onPress(check)}
        pressIndication={null}
        testID="CheckItem"
      >
        <CheckPicture isMaskable check={check} isInList style={styles.picture}>
          <ThemeProvider value="dark">
            <CheckStatus check={check} style={styles.status} />
          </ThemeProvider>
        </CheckPicture>
      </Pressable>
    </View>
  );
}

type CheckStackProps = {
  checks: CheckDetails[];
  activeCheckId: string | null;
  /** From the opening of a check until it is back in its place. */
  isExpanded: boolean;
  /** The room at the top that something else lies over. */
  inset: number;
  footer: ReactNode;
  onEndNear: () => void;
  onSelect: (check: CheckDetails | null) => void;
};

/** Draws only the cards near the view; a recycling list would lose the order in which they overlap. */
export function CheckStack({
  activeCheckId,
  checks,
  footer,
  inset,
  isExpanded,
  onEndNear,
  onSelect,
}: CheckStackProps) {
  const { height, step, width } = useCheckSize();
  const inView = Math.ceil(useWindowDimensions().height / step);
  const scrollView = useRef<ScrollView>(null);
  const toSides = useRemoveInsetsScrollView({
    noHorizontal: true,
    replaceWithPadding: true,
    style: styles.list,
  });
  const [batch, setBatch] = useState(0);
  const [scrolledTo, setScrolledTo] = useState(0);
  const latestOffset = useRef(0);

  useEffect(
    () =>
      scrollOffsetListen(scrollView.current, (offset) => {
        latestOffset.current = offset;
        setBatch(Math.floor(offset / step / BATCH));
        // A flick can run on for a moment after the tap.
        if (isExpanded) setScrolledTo(offset);
      }),
    [isExpanded, step],
  );

  const first = Math.max((batch - 1) * BATCH, 0);
  const end = (batch + 2) * BATCH + inView;
  const endNearTell = useEffectEvent(onEndNear);
  useEffect(() => {
    if (end >= checks.length) endNearTell();
  }, [checks.length, end]);

  const onPress = (check: CheckDetails) => {
    setScrolledTo(latestOffset.current);
    onSelect(activeCheckId ? null : check);
  };

  return (
    <BaseScrollView
      ref={scrollView}
      scrollEnabled={!isExpanded}
      {...toSides}
      testID="CheckStack"
      withRefresh={!isExpanded}
    >
      <View style={[styles.stack, { height: inset + (checks.length - 1) * step + height, width }]}>
        {checks.slice(first, end).map((check, index) => {
          const top = inset + (first + index) * step;
          const isActive = check.id === activeCheckId;
          return (
            <CheckItem
              key={check.id}
              check={check}
              isFaded={activeCheckId !== null && !isActive}
              offset={isActive ? scrolledTo - top : 0}
              onPress={onPress}
              top={top}
            />
          );
        })}
      </View>
      {footer}
    </BaseScrollView>
  );
}

const styles = Styles.create({
  list: { flex: 1 },
  stack: { alignSelf: 'center', marginBottom: SPACE.l },
  item: { left: 0, position: 'absolute', right: 0 },
  moving: motion({
    transitionProperty: 'transform, opacity',
    transitionDuration: `${CHECK_TRAVEL_TIME}ms, ${FADE_TIME}ms`,
    transitionTimingFunction: 'linear',
  }),
  picture: { boxShadow: '0 -1px 0 rgba(255, 255, 255, 0.22)' },
  status: {
    backgroundColor: 'rgba(8, 12, 26, 0.6)',
    borderRadius: RADIUS.pill,
    left: '6.5%',
    // Beside it stands the amount.
    maxWidth: '46%',
    paddingHorizontal: SPACE.s,
    position: 'absolute',
    top: '24%',
  },
});
