/*
 * Shows the ways to contact support and reports which of them is used. Two independent queries
 * feed the screen: the support info decides about the manager section, and the remote contacts
 * fill the phone and message sections. The selected manager tab and the info together give the
 * capture type, which is handed down so that each section reports the same one. The rows for chat,
 * tickets and help center wait for neither query.
 */
import BookOpen from 'lucide-react-native/icons/book-open';
import ListChecks from 'lucide-react-native/icons/list-checks';
import MessagesSquare from 'lucide-react-native/icons/messages-square';
import SquarePen from 'lucide-react-native/icons/square-pen';
import UserStar from 'lucide-react-native/icons/user-star';
import { useState } from 'react';
import { useAction } from '#/shared/action/useAction';
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import { useQuery } from '#/shared/api/core/query/useQuery';
import {
  AlertSimple,
  AlertWarning,
  ButtonRetry,
  type DrawingProps,
  Loader,
  Row,
  Screen,
  SPACE,
  useOnce,
} from '#/shared/designSystem';
import { envHelpCenter } from '#/shared/env/utils/envRegion';
import { t } from '#/shared/localization/t';
import { useTranslation } from '#/shared/localization/useTranslation';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { linkingOpenExternalUrl } from '#/shared/navigation/links/linkingOpenExternalUrl';
import { withHelpCenterLocale } from '#/shared/navigation/utils/withHelpCenterLocale';
import { SupportManagerSection } from '../components/SupportManagerSection';
import {
  SupportMessageSection,
  SupportPhoneSection,
  SupportRow,
} from '../components/supportContacts';
import { supportInfoQuery } from '../core/api/support';
import { supportChatIsAvailable, supportChatOpen } from '../core/supportChat';
import { SupportManagerTab } from '../core/supportEnums';
import { useFirebaseSupportNumbers } from '../core/useFirebaseSupportNumbers';
import {
  SupportCaptureAction,
  type SupportCaptureType,
  supportCaptureAction,
  supportCaptureTypeMake,
} from '../utils/supportCapture';
import {
  SupportVipChatUnreadIndicator,
  useSupportVipChatHasUnread,
} from '../vipChat/components/SupportVipChatUnreadIndicator';
import { useSupportVipChatIsVisible } from '../vipChat/useSupportVipChatIsVisible';

/**
 * A component of its own because `SupportRow` takes its icon as a component; it reads the unread
 * state itself, since the row passes it nothing but drawing props.
 */
function VipChatIcon(props: DrawingProps) {
  return (
    <SupportVipChatUnreadIndicator isVisible={useSupportVipChatHasUnread()}>
      <UserStar {...props} />
    </SupportVipChatUnreadIndicator>
  );
}

function VipChatRow() {
  const navigation = useNavigation();
  const hasUnread = useSupportVipChatHasUnread();
  return (
    <SupportRow
      Icon={VipChatIcon}
      onPress={() => navigation.navigate('SupportVipChatList')}
      subTitle={t(hasUnread ? 'vipChat.entry.unread' : 'vipChat.entry.text')}
      testID="SupportVipChat"
      title={t('vipChat.entry.title')}
    />
  );
}

/**
 * `type` serves the capture events alone; which rows appear depends on the availability of the
 * chat and the visibility of the VIP chat.
 */
function SupportWays({ type }: { type: SupportCaptureType }) {
  const { language } = useTranslation();
  const navigation = useNavigation();
  const vipChatVisible = useSupportVipChatIsVisible();
  // Run through `useAction` so that the chat row can show a loader while `supportChatOpen` is
  // pending.
  const chat = useAction(() => supportChatOpen(vipChatVisible));
  // Builds a press handler that reports the action first and opens afterwards, so the event is
  // sent even if the opening fails. The result of `open` is deliberately dropped, which lets it be
  // a promise or nothing.
  const captured = (action: SupportCaptureAction, open: () => unknown) => () => {
    supportCaptureAction(type, action);
    void open();
  };
  return (
    <Row.Container>
      {supportChatIsAvailable() && (
        <SupportRow
          Icon={MessagesSquare}
          onPress={captured(SupportCaptureAction.Zendesk, chat.run)}
          subTitle={t('screen.support.chat.text')}
          testID="SupportInstantChat"
          title={t('screen.support.chat.title')}
        >
          {chat.isPending ? <Loader size={16} /> : undefined}
        </SupportRow>
      )}
      {vipChatVisible && <VipChatRow />}
      <SupportRow
        Icon={SquarePen}
        onPress={captured(SupportCaptureAction.TicketCreate, () =>
          navigation.navigate('SupportTicketCreate'),
        )}
        testID="SupportNewTicket"
        title={t('screen.support.newTicket')}
      />
      <SupportRow
        Icon={ListChecks}
        onPress={captured(SupportCaptureAction.TicketList, () =>
          navigation.navigate('SupportTicketList'),
        )}
        testID="SupportMyTickets"
        title={t('screen.support.myTickets')}
      />
      <SupportRow
        Icon={BookOpen}
        onPress={captured(SupportCaptureAction.HelpCenter, () =>
          linkingOpenExternalUrl(envHelpCenter() + withHelpCenterLocale('/', language)),
        )}
        testID="SupportHelpCenter"
        title={t('screen.support.helpCenter')}
      />
    </Row.Container>
  );
}

/** Every way to reach support, for guests too. What doesn't load takes nothing from the rest. */
export function SupportScreen() {
  const { params } = useRoute<'Support'>();
  const isLoggedIn = useIsLoggedIn();
  const info = useQuery(supportInfoQuery());
  const contacts = useFirebaseSupportNumbers();
  // The route param sets only the first tab. After that the tab belongs to the user, and new
  // params on a mounted screen don't move it.
  const [tab, setTab] = useState(params?.managerTab ?? SupportManagerTab.Vip);
  // Falls back to the regular type while the info is absent, which is why the opening event below
  // has to wait.
  const type = supportCaptureTypeMake(tab, info.data);
  // A query that fails on refresh but still holds earlier data doesn't count. If the info fails
  // without data and the contacts fail with old data, the alert shows and its retry refetches the
  // info alone.
  const failed = [info, contacts].filter(({ data, isError }) => isError && !data);

  // The returned boolean tells whether the work is done. For a user the event waits until the info
  // has loaded or failed, or it would report the regular type for someone with a manager.
  useOnce(() => {
    // Guests don't wait, as their type doesn't depend on the info arriving.
    const isKnown = !isLoggedIn || !info.isPending;
    if (isKnown) supportCaptureAction(type, SupportCaptureAction.Open);
    return isKnown;
  });

  // Each section checks its own data, so the alert can stand between sections that did load.
  return (
    <Screen testID="SupportScreen">
      <Screen.Content contentContainerStyle={{ gap: SPACE.xl }} withRefresh>
        {info.data && <SupportManagerSection info={info.data} onTabChange={setTab} tab={tab} />}
        <SupportWays type={type} />
        {failed.length > 0 && (
          <AlertSimple title={t('screen.support.failed')}>
            <ButtonRetry
              Button={AlertWarning.Button}
              onPress={() => Promise.all(failed.map(({ refetch }) => refetch()))}
            />
          </AlertSimple>
        )}
        {contacts.data && <SupportPhoneSection firebase={contacts.data} type={type} />}
        {contacts.data && <SupportMessageSection firebase={contacts.data} type={type} />}
      </Screen.Content>
    </Screen>
  );
}
