/*
 * Shows a tour step by step: a dimmed window, a hole over the step's view, an arrow and a card.
 * The state `step` is where the tour wants to be; `place` is the step whose view has been
 * measured, and hole, arrow and card are all derived from its rectangle. While the two differ the
 * card is transparent. Buttons, closing and a view that has gone all end in `goToStep` or in
 * `onResolve`, which ends the tour.
 */
import { type Ref, use, useImperativeHandle, useState } from 'react';
import { useWindowDimensions, View } from 'react-native';
import Svg, { Path } from 'react-native-svg';
import { keysAreUsed } from '#/platform/focus';
import { TABLET_MODAL_WIDTH } from '#/shared/other/core/constants/appConstants';
import { screenInsetFromSafeArea } from '../../core/style/insets';
import { motion } from '../../core/style/motion';
import { useTheme } from '../../core/style/StyleScope';
import { Styles } from '../../core/style/Styles';
import { ModalProviderSingleContext } from '../../store/modal/ModalProviderContext';
import type { ModalProps } from '../../store/modal/modalTypes';
import { useInsets } from '../insets/useInsets';
import { ModalTransparent } from '../modal/ModalTransparent';
import { TooltipAction } from './TooltipAction';
import { TooltipCard } from './TooltipCard';
import type { TooltipColorScheme } from './TooltipColorScheme';
import { tooltipColors } from './tooltipColors';
import { tooltipHighlightRect } from './tooltipHighlightRect';
import { tooltipMaskPath } from './tooltipMaskPath';
import { type TooltipPlacement, tooltipPlacement } from './tooltipPlacement';
import type { TooltipActionRecord, TooltipMask, TooltipStep } from './tooltipTypes';
import { useTooltipPlace } from './useTooltipPlace';

/**
 * For steering from outside. Neither call reports an action, since the user pressed nothing.
 */
export type TooltipModalHandle = {
  goToStep: (step: TooltipStep) => void;
  close: () => void;
};

type TooltipModalPayload = {
  colorScheme: TooltipColorScheme;
  initialStep: TooltipStep;
  /** All steps in their order. */
  initialSteps: TooltipStep[];
  mask?: TooltipMask;
  onAction: (record: TooltipActionRecord) => void;
  onStepChange: (step: TooltipStep) => void;
  ref: Ref<TooltipModalHandle>;
};

/** Points that the card keeps from the top and the bottom of the window. */
const CARD_INSET = 8;

/** On tablets the card is narrower than the window and stands as near to its target as it can. */
function cardSides(
  { left = 0, right = 0 }: TooltipPlacement['tooltip'],
  windowWidth: number,
  targetCenter: number,
) {
  const width = Math.min(TABLET_MODAL_WIDTH, windowWidth - left - right);
  const leftMax = windowWidth - right - width;
  // Centres the card on its target, then keeps it within the sides. In a window of 1000 with sides
  // of 16 and a card of 400, `leftMax` is 584: a target at 100 asks for -100 and gets 16, one at
  // 900 asks for 700 and gets 584. Where the card fills all the width between the sides, `leftMax`
  // equals `left` and the target doesn't matter.
  return { marginLeft: Math.min(Math.max(left, targetCenter - width / 2), leftMax), width };
}

/** Dims the window but for one view, and explains that view on a card. */
export function TooltipModal({
  payload: { colorScheme, initialStep, initialSteps, mask, onAction, onStepChange, ref },
  onResolve,
}: ModalProps<TooltipModalPayload>) {
  const theme = useTheme();
  const window = useWindowDimensions();
  const { safeArea } = useInsets();
  const single = use(ModalProviderSingleContext);
  const [step, setStep] = useState(initialStep);

  // Reports each later step. The first one comes in as `initialStep` and isn't reported from here.
  const goToStep = (next: TooltipStep) => {
    onStepChange(next);
    setStep(next);
  };
  useImperativeHandle(ref, () => ({ goToStep, close: () => onResolve() }));

  /** What a step explains may have gone since the tour began. */
  const isThere = ({ wrapperRef }: TooltipStep) => wrapperRef.current !== null;
  // Goes by name, so a step that is another object than the one in the list is still found; -1 if
  // there is none.
  const indexOf = ({ name }: TooltipStep) => initialSteps.findIndex((each) => each.name === name);
  const stepAfter = (index: number) => initialSteps.slice(index + 1).find(isThere);
  // Leaves out a step whose view is gone. It looks only forwards: if no later view is there the
  // tour ends, even if an earlier one still is.
  const place = useTooltipPlace(step, () => {
    const next = stepAfter(indexOf(step));
    if (next) goToStep(next);
    else onResolve();
  });

  // Taken from the placed step, not the wanted one, so that a button acts on the card that is
  // drawn. It is -1 while nothing is placed.
  const index = place ? indexOf(place.step) : -1;
  const handleAction = (action: TooltipAction) => {
    // Told before the step changes or the tour ends, so listeners hear `next` before the new step
    // and `finish` before `stop`.
    onAction({ action });
    // Back goes to the nearest earlier step whose view is there. `Math.max` matters at -1, where
    // `slice(0, -1)` would give all steps but the last instead of none. Finish and Close have no
    // next step, and neither have Next and Prev when no view is left in their direction: the tour
    // then ends.
    const next = {
      [TooltipAction.Next]: stepAfter(index),
      [TooltipAction.Prev]: initialSteps.slice(0, Math.max(0, index)).findLast(isThere),
      [TooltipAction.Finish]: undefined,
      [TooltipAction.Close]: undefined,
    }[action];
    if (next) return goToStep(next);
    // It doesn't fade away then: the next key would go to a tip that is leaving.
    if (keysAreUsed()) single?.markLeft();
    onResolve();
  };

  // Without a place there is no layout either: the whole window is dimmed, with no hole and no
  // card.
  const rect = place && tooltipHighlightRect(place.rect);
  const { background } = tooltipColors(colorScheme, theme);
  const layout = rect && tooltipPlacement(rect, window, background, safeArea);
  const insets = {
    paddingBottom: screenInsetFromSafeArea(CARD_INSET, safeArea.bottom),
    paddingTop: screenInsetFromSafeArea(CARD_INSET, safeArea.top),
  };
  const { bottom = 0, top } = layout?.tooltip ?? {};
  const isBelow = top !== undefined;
  // Height of the spacer between the window's padding and the card. With a `top` of 120 and a
  // padding of 8 it is 112. A card above its target is measured from the bottom, and the reversed
  // column puts the spacer there.
  const edgeDistance = isBelow ? top - insets.paddingTop : bottom - insets.paddingBottom;
  return (
    <ModalTransparent
      // The first step is heard by it.
      accessibilityLabel={`${step.name}. ${step.text}`}
      onClose={() => handleAction(TooltipAction.Close)}
    >
      <Svg height={window.height} style={Styles.absoluteFill} width={window.width}>
        <Path
          d={
            layout
              ? tooltipMaskPath({
                  canvasSize: { x: window.width, y: window.height },
                  mask,
                  position: layout.maskRect,
                  size: { x: layout.maskRect.width, y: layout.maskRect.height },
                  stepOrder: place.step.order,
                })
              : `M0,0H${window.width}V${window.height}H0V0Z`
          }
          fill={theme.color.accentBlack}
          fillOpacity={0.7}
          fillRule="evenodd"
        />
      </Svg>
      {layout && (
        // Fades while it goes from view to view; staying the same, it keeps the focus.
        <View
          pointerEvents="box-none"
          style={[
            styles.explanation,
            { ...insets, flexDirection: isBelow ? 'column' : 'column-reverse' },
            { opacity: place.step === step ? 1 : 0 },
          ]}
        >
          <View style={[styles.arrow, layout.arrow]} />
          {/* Gives way where the card would leave the window. */}
          <View style={{ flexShrink: 1, height: edgeDistance }} />
          <TooltipCard
            colorScheme={colorScheme}
            count={initialSteps.length}
            index={index}
            onAction={handleAction}
            step={place.step}
            style={[styles.card, cardSides(layout.tooltip, window.width, rect.x + rect.width / 2)]}
          />
        </View>
      )}
    </ModalTransparent>
  );
}

const styles = Styles.create({
  explanation: {
    ...Styles.absoluteFill,
    ...motion({ transitionDuration: '150ms', transitionProperty: 'opacity' }),
  },
  card: { alignSelf: 'flex-start', maxHeight: '100%' },
  arrow: {
    borderColor: 'transparent',
    borderWidth: 8,
    height: 0,
    pointerEvents: 'none',
    position: 'absolute',
    width: 0,
  },
});
