/*
 * Lists the main account and the given sub-accounts as rows that switch the session when pressed.
 * The signed-in user decides which row is ticked, and a press on that row only closes the popover.
 * Both kinds of row share one press handler, which differs by the request it sends.
 */
import type { ReactNode } from 'react';
import { ScrollView, View } from 'react-native';
import {
  subAccountSwitch,
  subAccountSwitchToMain,
} from '#/features/account/core/api/subAccount/subAccountSwitch';
import type { SubAccount } from '#/features/account/core/subAccount/SubAccount';
import type { HttpRequest } from '#/shared/api/core/http/httpRequest';
import { apiAccountSwitch } from '#/shared/api/core/session/apiAccountSwitch';
import { useUser } from '#/shared/api/core/session/useUser';
import { Row, Styles, Text } from '#/shared/designSystem';
import { SubAccountAvatar } from '#/shared/designSystem/components/badge/SubAccountAvatar';
import { t } from '#/shared/localization/t';

type AccountRowProps = {
  name: string;
  color?: string | null;
  isCurrent: boolean;
  onPress: () => void;
  testID: string;
};

function AccountRow({ name, color, isCurrent, onPress, testID }: AccountRowProps) {
  // An account without a colour, null or undefined, gets a grey avatar. A long name is cut to one
  // line.
  return (
    <Row isSelected={isCurrent} onPress={onPress} testID={testID}>
      <SubAccountAvatar color={color ?? 'accentGrey'} name={name} />
      <Text color="textHead" numberOfLines={1} style={styles.name}>
        {name}
      </Text>
    </Row>
  );
}

type TabBarSubAccountPopoverProps = {
  subAccounts: readonly SubAccount[];
  /** Stands for those that haven't come yet. */
  footer?: ReactNode;
  /** Called when an entry is pressed. */
  onPress: () => void;
};

/** The accounts that the user can go on as; the one in use carries a tick. */
export function TabBarSubAccountPopover({
  footer,
  subAccounts,
  onPress,
}: TabBarSubAccountPopoverProps) {
  // Undefined until the user is known; then no sub-account matches and the main account counts as
  // the one in use.
  const { data: user } = useUser();

  // Runs during render and returns the press handler, so the request is built early but sent only
  // on a press.
  const choose = (isCurrent: boolean, request: HttpRequest) => () => {
    // Closes the popover first, without waiting for the switch.
    onPress();
    if (!isCurrent) void apiAccountSwitch(request);
  };

  // Only a sub-account's session names a main account. For such a session the main row shows even
  // when the list is empty, so there is a way back; a main account with no sub-accounts and no
  // footer gets the empty text instead.
  const isMain = !user?.mainAccountExternalId;
  return (
    <Row.Container backgroundColor="bgLayer2" style={styles.panel}>
      <ScrollView style={styles.list}>
        {subAccounts.length > 0 || !isMain || footer ? (
          <AccountRow
            isCurrent={isMain}
            name={t('tabs.accounts.main')}
            onPress={choose(isMain, subAccountSwitchToMain())}
            testID="MainAccount"
          />
        ) : (
          <View style={styles.empty}>
            <Text>{t('tabs.accounts.empty')}</Text>
          </View>
        )}
        {subAccounts.map(({ id, userId, alias, avatarColor }) => (
          <AccountRow
            color={avatarColor}
            isCurrent={userId === user?.externalId}
            key={id}
            name={alias}
            onPress={choose(userId === user?.externalId, subAccountSwitch({ id }))}
            testID={`SubAccount/${id}`}
          />
        ))}
        {footer}
      </ScrollView>
    </Row.Container>
  );
}

/** Cuts through a row where there are more, so that they are looked for. */
const LIST_HEIGHT_MAX = 374;

const styles = Styles.create({
  panel: { minWidth: 220, maxWidth: 300 },
  list: { maxHeight: LIST_HEIGHT_MAX },
  name: { flex: 1 },
  empty: { paddingHorizontal: 16, paddingVertical: 12 },
});
