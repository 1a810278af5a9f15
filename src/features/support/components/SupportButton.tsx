/*
 * Draws the entry to support as an icon button whose drawing depends on the user's support info.
 * The button hands the icon component to the design system, which supplies the drawing properties,
 * while the icon itself subscribes to the query.
 */
import Headset from 'lucide-react-native/icons/headset';
import UserStar from 'lucide-react-native/icons/user-star';
import { useQuery } from '#/shared/api/core/query/useQuery';
import {
  ButtonIcon,
  type ButtonIconProps,
  ButtonPlainPrimary,
  type DrawingProps,
} from '#/shared/designSystem';
import { STROKE_WIDTH } from '#/shared/designSystem/components/icon/Icon';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { supportInfoHasManager, supportInfoQuery } from '../core/api/support';

/** Who has a personal manager sees that in the icon. */
export function SupportIcon({ color, height, style, testID, width }: DrawingProps) {
  // The data is undefined until the info has loaded, so the headset shows first and also stays
  // when loading fails. Selecting a boolean spares a new drawing when other details of the info
  // change.
  const hasManager = useQuery(supportInfoQuery(), { select: supportInfoHasManager }).data;
  const Drawing = hasManager ? UserStar : Headset;
  const shape = { color, height, strokeWidth: STROKE_WIDTH, style, testID, width };
  return <Drawing {...shape} />;
}

/** Leads to support; given properties replace its own. */
export function SupportButton(props: Partial<ButtonIconProps>) {
  const navigation = useNavigation();
  return (
    <ButtonIcon
      accessibilityLabel={t('support.button')}
      Button={ButtonPlainPrimary}
      Icon={SupportIcon}
      onPress={() => navigation.navigate('Support')}
      testID="Support"
      {...props}
    />
  );
}
