import ChevronDown from 'lucide-react-native/icons/chevron-down';
import ChevronUp from 'lucide-react-native/icons/chevron-up';
import { type Ref, useEffect, useEffectEvent, useImperativeHandle, useRef, useState } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { MarketPairName } from '#/features/markets/components/market/MarketPairName';
import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import { pointerDragListen } from '#/platform/pointerDrag';
import { Icon, Pressable, Styles, Text, useKeyboard, useStyles } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { lazyPart } from '#/shared/other/core/lazyPart';
import { noop } from '#/shared/other/core/noop';

/** Of the chart itself, which takes its place from the first press on. */
const CHART_HEIGHT = 200;

const PreviewChart = lazyPart(
  () => import('./PreviewChart').then((m) => m.PreviewChart),
  () => <View style={{ height: CHART_HEIGHT }} />,
);

type ChartPreviewProps = {
  /** For screens whose form takes no single price. */
  isReadOnly?: boolean;
  market: MarketMeta;
  ref?: Ref<{ hide: () => void }>;
  style?: StyleProp<ViewStyle>;
  styleBody?: StyleProp<ViewStyle>;
  styleHeader?: StyleProp<ViewStyle>;
};

/** Points that the strip is pulled up to open the preview, or down to close it. */
const PULL = 16;

/** What is seen of the preview while it is closed. */
export const CHART_PREVIEW_HEADER_HEIGHT = 44;

/**
 * A small chart below an order form; a price picked on it goes into the form. While somebody types, the
 * form needs its room.
 */
export function ChartPreview({
  isReadOnly,
  market,
  ref,
  style,
  styleBody,
  styleHeader,
}: ChartPreviewProps) {
  const styles = useStyles(sheet);
  const [isOpen, setIsOpen] = useState(false);
  const { isKeyboardVisible } = useKeyboard();
  useImperativeHandle(ref, () => ({ hide: () => setIsOpen(false) }));

  const strip = useRef<View>(null);
  const pull = useEffectEvent((down: number) => {
    if (Math.abs(down) > PULL) setIsOpen(down < 0);
  });
  useEffect(
    () => pointerDragListen(strip.current, { onEnd: noop, onMove: pull, onStart: noop }),
    [],
  );
  return (
    <View style={[style, isKeyboardVisible && { display: 'none' }]} testID="ChartPreview">
      <Pressable
        aria-expanded={isOpen}
        isControl
        onPress={() => setIsOpen(!isOpen)}
        ref={strip}
        style={[styles.header, styleHeader]}
        testID="ChartPreview/header"
      >
        <View style={styles.title}>
          <MarketPairName color="textHead" font="InterMedium" market={market} />
          <Text>{t('chart.type.chart')}</Text>
        </View>
        <Icon Icon={isOpen ? ChevronDown : ChevronUp} color="iconSecondary" size={20} />
      </Pressable>
      {isOpen && (
        <View style={styleBody}>
          <PreviewChart height={CHART_HEIGHT} isReadOnly={isReadOnly} market={market} />
        </View>
      )}
    </View>
  );
}

const sheet = Styles.create(({ theme: { color } }) => ({
  header: {
    alignItems: 'center',
    borderBottomWidth: 1,
    borderColor: color.border,
    borderTopWidth: 1,
    flexDirection: 'row',
    justifyContent: 'space-between',
    minHeight: CHART_PREVIEW_HEADER_HEIGHT,
    paddingHorizontal: 16,
  },
  title: { alignItems: 'center', flexDirection: 'row', gap: 8 },
}));
