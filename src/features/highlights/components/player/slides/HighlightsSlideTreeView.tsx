/*
 * Shows the closing slide: a stage with the tree and, once it is lit, a list of steps with a share
 * button under it. Whether the tree is lit lives in the highlights store: the stage calls onLight,
 * the store answers with a new isLit, and that swaps the heading and mounts the steps. The mounted
 * panel is then measured and its height goes back to the stage as the edge. Gaps, row heights and
 * offsets are kept in unscaled units and multiplied by the frame's scale when they are styled.
 */
import { useState } from 'react';
import { type LayoutChangeEvent, ScrollView, View, type ViewStyle } from 'react-native';
import { modalLazy, modalShow, Pressable, Styles, useStore } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import type {
  HighlightsRecord,
  HighlightsSlideRecord,
  HighlightsTreeRecord,
  HighlightsTreeStepRecord,
} from '../../../core/api/highlights';
import { HighlightsStep, HighlightsStepState } from '../../../core/api/highlightsEnums';
import { highlightsStore } from '../../../core/highlightsStore';
import { highlightsStepTexts } from '../../../utils/highlightsTexts';
import { HighlightsMoving } from '../HighlightsMoving';
import { HighlightsText } from '../HighlightsText';
import { useHighlightsPalette } from '../highlightsContexts';
import { HighlightsLayout, useHighlightsFrame } from '../highlightsFrame';
import { HighlightsIconDisc, highlightsStepIcon } from '../highlightsIcons';
import { highlightsFadeEntering } from '../highlightsPresets';
import { HighlightsTextVariant } from '../highlightsTextSetting';
import { highlightsShareImageBody, highlightsShareLevel } from '../share/highlightsShare';
import { HighlightsTreeStage } from '../tree/HighlightsTreeStage';
import { highlightsTreeLayout } from '../tree/highlightsTreeLayout';
import { HighlightsTreeShare, HighlightsTreeStepButton } from '../tree/treeButtons';
import { useHighlightsStepNavigation } from '../tree/useHighlightsStepNavigation';
import { highlightsContentBox } from './HighlightsSlideColumn';

const HighlightsShareModal = modalLazy(() =>
  import('../share/HighlightsShareModal').then((m) => m.HighlightsShareModal),
);

/** More of them scroll. */
const STEPS_IN_SIGHT = 3;
/** So much of the next one tells that they do. */
const PEEK = 14;
/**
 * Unscaled distance of the panel from the bottom of the content box, for the layouts without side
 * panels; Panels takes its own from the tree's layout.
 */
const BOTTOM = 20;
/** By how much the garland's lights hang into the heading's place. */
const GARLAND = 14;
/** Milliseconds from the lighting to the first row: the tree is given its moment. */
const AFTER_LIGHTING = 1600;
/**
 * Milliseconds between neighbouring rows: after a lighting they start at 1600, 1690 and 1780, and
 * the share button at 1870.
 */
const ROW_STEP = 90;
/** Of a step: two lines, and one. */
const TITLE_HEIGHT = 36;
const TEXT_HEIGHT = 16;

type HighlightsSlideTreeViewProps = {
  highlights: HighlightsRecord;
  slide: HighlightsSlideRecord;
  tree: HighlightsTreeRecord;
  /** The story rests while the picture is shared. */
  onSharingChange: (isSharing: boolean) => void;
};

/** The end of the story: a tree to light, and under it what the user can do next. */
export function HighlightsSlideTreeView(props: HighlightsSlideTreeViewProps) {
  const { highlights, slide, tree, onSharingChange } = props;
  const frame = useHighlightsFrame();
  const { frameHeight, layout, scale } = frame;
  const isLit = useStore(highlightsStore, (state) => state.isTreeLit);
  // Keeps the value of the first render. When the user lights the tree here, isLit turns true and
  // wasLit stays false, so the rows wait 1600 ms; a slide opened on a lit tree waits 200 ms.
  const [wasLit] = useState(isLit);
  // In screen pixels, undefined until the lit panel has been laid out; the stage gets a null edge
  // until then.
  const [panelHeight, setPanelHeight] = useState<number>();

  const isPanels = layout === HighlightsLayout.Panels;
  const { panelBelow, panelBottom } = highlightsTreeLayout(layout);
  const bottom = isPanels ? panelBelow + panelBottom : BOTTOM;
  // The stage and the shared picture take the same level, so the two agree.
  const level = highlightsShareLevel(isLit, tree);
  const picture = highlightsShareImageBody(highlights, level);
  const box = highlightsContentBox(frame);
  const delay = wasLit ? 200 : AFTER_LIGHTING;

  // The story is stopped before the modal opens, and finally starts it again even when showing the
  // modal fails. With no picture there is no button, and the check also narrows the type for body.
  const share = async () => {
    if (!picture) return;
    onSharingChange(true);
    await modalShow(HighlightsShareModal, { body: picture, slide }).finally(() =>
      onSharingChange(false),
    );
  };

  // The key turns from "false" to "true" at the lighting, so React mounts a new heading and its
  // entrance plays again. Without it the words would change in place.
  const heading = <Heading isLit={isLit} key={String(isLit)} />;
  // The edge is unscaled, so the measured height is divided by scale: a frameHeight of 800, a
  // bottom of 20 and a panel of 300 pixels at scale 1.5 give 800 - 20 - 200 = 580. The box-none
  // view lies over the stage and lets touches in its empty space through to it.
  return (
    <>
      <HighlightsTreeStage
        count={tree.steps.length}
        edge={panelHeight === undefined ? null : frameHeight - bottom - panelHeight / scale}
        isLit={isLit}
        knobLabel={t('highlights.tree.knob')}
        level={level}
        onLight={highlightsStore.getState().lightTree}
      />
      {!isPanels && heading}
      <View
        pointerEvents="box-none"
        style={{
          bottom: frame.height - box.top - box.height + bottom * scale,
          left: box.left,
          position: 'absolute',
          width: isPanels ? 440 * scale : box.width,
        }}
      >
        {isPanels && heading}
        {isLit && (
          <View
            onLayout={({ nativeEvent }: LayoutChangeEvent) =>
              setPanelHeight(nativeEvent.layout.height)
            }
          >
            <Steps delay={delay} steps={tree.steps} />
            {picture && (
              <HighlightsMoving
                entering={highlightsFadeEntering(
                  delay + STEPS_IN_SIGHT * ROW_STEP,
                  420,
                  20 * scale,
                )}
              >
                <HighlightsTreeShare onPress={share} text={t('highlights.tree.share')} />
              </HighlightsMoving>
            )}
          </View>
        )}
      </View>
    </>
  );
}

/**
 * With side panels it stands in the flow above the steps, aligned left; elsewhere it is centred
 * and laid over the stage at the top.
 */
function Heading({ isLit }: { isLit: boolean }) {
  const { layout, scale, top } = useHighlightsFrame();
  const { label, text } = useHighlightsPalette();
  const { leadSize, leadTop, titleSize } = highlightsTreeLayout(layout);
  const isPanels = layout === HighlightsLayout.Panels;
  // Its line break is kept on the phone alone, where the title may fill two lines; elsewhere the
  // break becomes a space and the title has to fit one.
  const title = t(isLit ? 'highlights.tree.lit.title' : 'highlights.tree.title');
  const align = { textAlign: isPanels ? 'left' : 'center' } as const;
  return (
    <HighlightsMoving
      entering={highlightsFadeEntering(isLit ? 500 : 200, 600, 14 * scale)}
      pointerEvents="none"
      style={
        isPanels
          ? { marginBottom: 22 * scale }
          : [
              styles.heading,
              // Between the baubles.
              { left: '19%', right: '19%', top: top + (leadTop + GARLAND) * scale },
            ]
      }
    >
      <HighlightsText
        color={label}
        size={leadSize}
        style={align}
        variant={HighlightsTextVariant.Lead}
      >
        {t(isLit ? 'highlights.tree.lit.lead' : 'highlights.tree.lead')}
      </HighlightsText>
      <HighlightsText
        color={text}
        fitHeight={titleSize * (layout === HighlightsLayout.Phone ? 2 : 1)}
        font="MontserratExtraBold"
        size={titleSize}
        style={align}
        variant={HighlightsTextVariant.Display}
      >
        {layout === HighlightsLayout.Phone ? title : title.replace('\n', ' ')}
      </HighlightsText>
    </HighlightsMoving>
  );
}

function Steps({ delay, steps }: { delay: number; steps: readonly HighlightsTreeStepRecord[] }) {
  const { layout, scale } = useHighlightsFrame();
  const { stepGap, stepHeight } = highlightsTreeLayout(layout);
  const hasMore = steps.length > STEPS_IN_SIGHT;
  // With a stepHeight of 60 and a stepGap of 8, three rows with their gaps take 204. Four steps
  // make it 218, so 14 of the fourth row show; three steps make it 196, since no gap follows the
  // last row. It is a maximum, so fewer steps take less.
  const height = STEPS_IN_SIGHT * (stepHeight + stepGap) + (hasMore ? PEEK : -stepGap);
  // The padding under the last row lets it scroll clear of the fading edge. Rows from the fourth
  // on share one delay, so a long list doesn't keep its end waiting. The step serves as the key
  // and must not repeat.
  return (
    <ScrollView
      contentContainerStyle={{
        gap: stepGap * scale,
        paddingBottom: hasMore ? PEEK * scale : 0,
      }}
      showsVerticalScrollIndicator={false}
      style={[{ flexGrow: 0, maxHeight: height * scale }, hasMore && styles.fading]}
      testID="Highlights/TreeSteps"
    >
      {steps.map((step, index) => (
        <HighlightsMoving
          entering={highlightsFadeEntering(
            delay + Math.min(index, STEPS_IN_SIGHT) * ROW_STEP,
            420,
            20 * scale,
          )}
          key={step.step}
        >
          <StepRow {...step} />
        </HighlightsMoving>
      ))}
    </ScrollView>
  );
}

function StepRow({ state, step }: HighlightsTreeStepRecord) {
  const stepOpen = useHighlightsStepNavigation();
  const { layout, scale } = useHighlightsFrame();
  const palette = useHighlightsPalette();
  const { stepHeight } = highlightsTreeLayout(layout);
  const texts = highlightsStepTexts(step);
  const Icon = highlightsStepIcon(step);
  // A step without texts shows no row. The check stands after the hooks, which must run in the
  // same order on each render.
  if (!texts) return null;

  const isDone = state === HighlightsStepState.Done;
  // The label follows the state, and it is also read out after the title by screen readers.
  const button = {
    [HighlightsStepState.AfterVerification]: t('highlights.tree.step.verify'),
    [HighlightsStepState.Available]: texts.button,
    [HighlightsStepState.Done]: t('highlights.tree.step.done'),
  }[state];
  // A step that waits for verification opens the verification instead of itself.
  const open = () =>
    stepOpen(state === HighlightsStepState.AfterVerification ? HighlightsStep.Kyc : step);
  return (
    <Pressable
      accessibilityLabel={`${texts.title}. ${button}`}
      disabled={isDone}
      onPress={open}
      style={{
        alignItems: 'center',
        backgroundColor: palette.card,
        borderRadius: 20 * scale,
        flexDirection: 'row',
        gap: 12 * scale,
        height: stepHeight * scale,
        paddingHorizontal: 12 * scale,
      }}
      testID={`HighlightsStep/${step}`}
    >
      {Icon && <HighlightsIconDisc Icon={Icon} size={20} />}
      <View style={{ flex: 1 }}>
        <HighlightsText
          color={palette.text}
          fitHeight={TITLE_HEIGHT}
          font="InterSemiBold"
          size={15}
          variant={HighlightsTextVariant.Row}
        >
          {texts.title}
        </HighlightsText>
        <HighlightsText
          color={palette.caption}
          fitHeight={TEXT_HEIGHT}
          marginTop={3}
          size={13}
          variant={HighlightsTextVariant.Row}
        >
          {texts.text}
        </HighlightsText>
      </View>
      <HighlightsTreeStepButton state={state} text={button} />
    </Pressable>
  );
}

/**
 * The mask runs from transparent at the bottom edge to opaque PEEK pixels above it, so the row
 * that peeks out fades away. The cast lets maskImage through, which React Native's ViewStyle
 * doesn't list.
 */
const styles = Styles.create({
  heading: { position: 'absolute' },
  fading: { maskImage: `linear-gradient(to top, transparent, black ${PEEK}px)` } as ViewStyle,
});
