/*
 * Renders a pressable row that leads into the dust conversion flow and carries a badge while the
 * weekly conversion is on. A press records the click first and then presents the modal, whose code
 * is imported on demand. The badge is read from the same overview query that the modal uses.
 */
import Sparkles from 'lucide-react-native/icons/sparkles';
import type { StyleProp, ViewStyle } from 'react-native';
import { useQuery } from '#/shared/api/core/query/useQuery';
import {
  Icon,
  modalLazy,
  modalPresent,
  Pressable,
  RADIUS,
  SPACE,
  Styles,
  Text,
  TOUCH_AREA_MIN,
  useStyles,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { convertDustOverviewQuery } from '../../core/api/convertDust';
import {
  ConvertDustCaptureAction,
  convertDustCaptureClick,
} from '../../utils/analytics/convertCapture';
import { ConvertDustWeeklyBadge } from './ConvertDustWeeklyBadge';

/**
 * The dynamic import keeps the flow out of this module's own imports; `then` picks the named
 * export that the loader has to return.
 */
const ConvertDustFlowModal = modalLazy(() =>
  import('./ConvertDustFlowModal').then((m) => m.ConvertDustFlowModal),
);

function flowOpen(): void {
  // No flow is chosen at this point and nothing has failed, hence the two nulls.
  convertDustCaptureClick({ action: ConvertDustCaptureAction.Entry, error: null, source: null });
  void modalPresent(ConvertDustFlowModal);
}

/** The row of the main balance that leads to converting what is too small to trade. */
export function ConvertDustEntry({ style }: { style?: StyleProp<ViewStyle> }) {
  const styles = useStyles(sheet);
  // Comparing with `true` makes an overview that is still loading, or failed to load, count as
  // off.
  const isWeekly = useQuery(convertDustOverviewQuery()).data?.autoConvert.enabled === true;
  return (
    <Pressable onPress={flowOpen} style={[styles.entry, style]} testID="ConvertDustEntry">
      <Icon color="link" Icon={Sparkles} size={20} />
      <Text color="textHead" font="InterMedium" style={styles.label}>
        {t('convertDust.entry.label')}
      </Text>
      {isWeekly && (
        <ConvertDustWeeklyBadge style={styles.badge} text={t('convertDust.entry.badge.weekly')} />
      )}
    </Pressable>
  );
}

const sheet = Styles.create(({ theme }) => ({
  entry: {
    alignItems: 'center',
    backgroundColor: theme.color.bgLayer1,
    borderRadius: RADIUS.m,
    flexDirection: 'row',
    gap: SPACE.s,
    minHeight: TOUCH_AREA_MIN,
    paddingHorizontal: SPACE.m,
  },
  label: { flex: 1 },
  badge: { alignSelf: 'center' },
}));
