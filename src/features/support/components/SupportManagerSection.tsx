/*
 * Shows one personal manager with the ways to reach them, and tabs when there are two. The parent
 * owns the chosen tab: a press on a tab is captured here and then reported upwards, and the new
 * manager appears when the parent passes the tab back. The capture type made from the tab and the
 * info decides which manager is shown and under which type the presses are captured.
 */
import CalendarClock from 'lucide-react-native/icons/calendar-clock';
import Send from 'lucide-react-native/icons/send';
import UserStar from 'lucide-react-native/icons/user-star';
import { View } from 'react-native';
import {
  IconFramed,
  Row,
  SPACE,
  type TabContainerProps,
  TabFilter,
  Text,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { linkingOpenExternalUrl } from '#/shared/navigation/links/linkingOpenExternalUrl';
import { type SupportInfo, supportInfoHasMultipleManagers } from '../core/api/support';
import { SupportManagerTab } from '../core/supportEnums';
import {
  SupportCaptureAction,
  SupportCaptureType,
  supportCaptureAction,
  supportCaptureTypeMake,
} from '../utils/supportCapture';
import { SupportEmailCell, SupportRow } from './supportContacts';

type TabsProps = Omit<TabContainerProps<SupportManagerTab>, 'children'>;

function SupportManagerTabs(props: TabsProps) {
  return (
    <TabFilter.Container testID="SupportManagerTabs" {...props}>
      <TabFilter value={SupportManagerTab.Vip}>
        <TabFilter.Title>{t('screen.support.vipManager')}</TabFilter.Title>
      </TabFilter>
      <TabFilter value={SupportManagerTab.Affiliate}>
        <TabFilter.Title>{t('screen.support.affiliateManager')}</TabFilter.Title>
      </TabFilter>
    </TabFilter.Container>
  );
}

type Props = {
  info: SupportInfo;
  tab: SupportManagerTab;
  onTabChange: (tab: SupportManagerTab) => void;
};

/** The user's personal manager, if there is one; with two, the chosen one. */
export function SupportManagerSection({ info, onTabChange, tab }: Props) {
  // The manager, the line under the name and the captured events all follow this one value rather
  // than `tab`, so they can't disagree with each other.
  const type = supportCaptureTypeMake(tab, info);
  const isAffiliate = type === SupportCaptureType.Affiliate;
  const manager = isAffiliate ? info.affiliateManager : info.vipManager;
  // Leaving here draws neither tabs nor rows, so the parent needs no check of its own.
  if (!manager) return null;
  // Both are optional, and a missing one leaves out its row. As constants they stay narrowed to
  // strings inside the press handlers, which `manager.telegram` would not.
  const { calendly, telegram } = manager;

  // The event is made from `next`, because `tab` and `type` still describe the manager being left
  // until the parent renders again.
  const tabChange = (next: SupportManagerTab) => {
    supportCaptureAction(supportCaptureTypeMake(next, info), SupportCaptureAction.SwitchType);
    onTabChange(next);
  };
  // Shared by the links that leave the app. The press is captured before the address is opened, so
  // the event doesn't depend on how the opening goes.
  const open = (url: string, action: SupportCaptureAction) => {
    supportCaptureAction(type, action);
    linkingOpenExternalUrl(url);
  };
  return (
    <View style={{ gap: SPACE.m }}>
      {supportInfoHasMultipleManagers(info) && (
        <SupportManagerTabs onValueChange={tabChange} selectedValue={tab} />
      )}
      <Row.Container testID="SupportManager">
        <Row.Cell style={{ paddingVertical: SPACE.m }}>
          <IconFramed color="accentViolet" Icon={UserStar} />
          <Row.TextBlock>
            <Text variant="h4">{manager.name}</Text>
            <Text color="textHint" variant="body-s">
              {t(
                isAffiliate
                  ? 'screen.support.yourAffiliateManager'
                  : 'screen.support.yourVipManager',
              )}
            </Text>
          </Row.TextBlock>
        </Row.Cell>
        <SupportEmailCell supportEmail={manager.email} type={type} />
        {telegram && (
          <SupportRow
            Icon={Send}
            onPress={() => open(telegram, SupportCaptureAction.Telegram)}
            testID="SupportTelegram"
            title={t('screen.support.telegram')}
          />
        )}
        {calendly && (
          <SupportRow
            Icon={CalendarClock}
            onPress={() => open(calendly, SupportCaptureAction.Calendly)}
            testID="SupportBooking"
            title={t('screen.support.book')}
          />
        )}
      </Row.Container>
    </View>
  );
}
