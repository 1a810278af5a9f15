// What the user's tokens bring.
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import Lock from 'lucide-react-native/icons/lock';
import Rocket from 'lucide-react-native/icons/rocket';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { useUser } from '#/shared/api/core/session/useUser';
import {
  BadgeInfo,
  BadgeSimple,
  BadgeSuccess,
  Icon,
  IconCheck,
  IconFramed,
  Row,
  SPACE,
  Styles,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { featureIsVisible } from '#/shared/other/features/featureStatus';
import { useAppFeatures } from '#/shared/other/features/useAppFeatures';
import { kxtBenefitsQuery } from '../../core/api/kxtToken';
import type { BenefitListItem } from '../../core/benefitBonuses';
import { useCurrentBenefitBonuses } from '../../core/useCurrentBenefitBonuses';
import { kxtFormat } from '../../utils/kxtFormat';

/**
 * Draws one entry of the list that `mapToFinishList` prepared. The flags on the item decide the
 * check or lock and whether a badge appears, so the row works nothing out about levels itself.
 */
function BenefitRow({ item }: { item: BenefitListItem }) {
  // An id of 0 is also given to benefits the user lacks, so a false value here means "owning" only
  // together with `shouldShowStatus`, which guards the badge below.
  const isHolding = item.badgeDrawableId === 1;
  return (
    <Row testID="Boost/benefit">
      {item.shouldShowValueIcon ? (
        <IconCheck size={20} />
      ) : (
        <Icon color="iconSecondary" Icon={Lock} size={20} />
      )}
      <Row.TextBlock
        style={styles.text}
        subTitle={item.benefitDescription}
        title={item.benefitValue}
      />
      {item.shouldShowStatus && (
        <View>
          <BadgeSimple
            Badge={isHolding ? BadgeSuccess : BadgeInfo}
            text={t(isHolding ? 'kxt.boost.ladder.holding' : 'kxt.boost.ladder.owning')}
          />
        </View>
      )}
    </Row>
  );
}

/**
 * The hook is called inside the JSX but on every render, so the hook order holds; don't move it
 * behind a condition. The description serves as the React key, so two benefits must not share one.
 */
export function BenefitList() {
  return (
    <Row.Container>
      {useCurrentBenefitBonuses().map((item) => (
        <BenefitRow key={item.benefitDescription} item={item} />
      ))}
    </Row.Container>
  );
}

type HoldingBenefitProps = {
  /** What must be held for it. */
  amount: string | undefined;
  /**
   * Picks the subtitle and the icon colour only. The row can be pressed either way.
   */
  canParticipate: boolean;
  /**
   * Becomes part of the translation keys. A further id needs its own `title`, `open`, `needsHold`
   * and `needsAmount` texts.
   */
  id: 'launchpad';
  onPress: () => void;
  testID: string;
};

/**
 * What is left in `row` is `onPress` and `testID`, which go to the inner `Row` and not to the
 * container.
 */
function HoldingBenefitComponent({ amount, canParticipate, id, ...row }: HoldingBenefitProps) {
  // Used only while the user can't take part. With an amount the subtitle key is
  // `kxt.boost.product.launchpad.needsAmount`; while the levels are loading or level 1 is absent
  // it is `needsHold`.
  const need = amount == null ? 'needsHold' : 'needsAmount';
  return (
    <Row.Container>
      <Row {...row}>
        <IconFramed color={canParticipate ? 'accentGreen' : 'iconSecondary'} Icon={Rocket} />
        <Row.TextBlock
          style={styles.text}
          subTitle={t(`kxt.boost.product.${id}.${canParticipate ? 'open' : need}`, {
            amount: kxtFormat(amount),
          })}
          title={t(`kxt.boost.product.${id}.title`)}
        />
        <Icon color="iconSecondary" Icon={ChevronRight} size={20} />
      </Row>
    </Row.Container>
  );
}

/** The benefits that lead to other products. */
export function HoldingBenefitsSection({ style }: { style?: StyleProp<ViewStyle> }) {
  const navigation = useNavigation();
  const features = useAppFeatures();
  // No user, no benefits and no level all count as level 0, which keeps the launchpad row in its
  // "needs" wording.
  const holdingLevel = useUser().data?.benefits?.holdingLevel ?? 0;
  // Looked up by its level number and not by position, so the result is undefined rather than
  // another level's amount when level 1 isn't in the list.
  const first = useQuery(kxtBenefitsQuery()).data?.holding.find(({ level }) => level === 1);
  // This return has to stay below the hooks above: leaving earlier would change how many hooks run
  // when the feature's status changes.
  if (!featureIsVisible(features.launchpad)) return null;
  return (
    <View style={[styles.column, style]}>
      <HoldingBenefitComponent
        amount={first?.equivalent}
        canParticipate={holdingLevel >= 1}
        id="launchpad"
        onPress={() => navigation.navigate('LaunchpadMain')}
        testID="HoldingBenefitsSectionLaunchpad"
      />
    </View>
  );
}

const styles = Styles.create({ column: { gap: SPACE.s }, text: { flexBasis: 0 } });
