/*
 * Lets the user pick a language from a radio list and save it, either for the interface or, once
 * user data is present, for communication. The open tab decides which query fills the list, which
 * value counts as current and which call the save button makes. A tap on a row changes local state
 * only; nothing is sent until the button is pressed.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { useAction } from '#/shared/action/useAction';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { useUser } from '#/shared/api/core/session/useUser';
import {
  ButtonSimple,
  LoadAbsent,
  Screen,
  SPACE,
  Styles,
  type TabContainerProps,
  TabNavigation,
  TabSimple,
  Text,
  toastSuccessShow,
  useRemoveInsetsScrollView,
} from '#/shared/designSystem';
import { languageCommunicationListQuery } from '#/shared/localization/core/api/languageCommunicationListQuery';
import { languageCommunicationSetMutation } from '#/shared/localization/core/api/languageCommunicationSetMutation';
import { languageInterfaceListQuery } from '#/shared/localization/core/api/languageInterfaceListQuery';
import { t } from '#/shared/localization/t';
import { useTranslation } from '#/shared/localization/useTranslation';
import type { EnumValue } from '#/shared/other/core/EnumValue';
import { LanguageField } from '../../components/language/LanguageField';
import { languageInterfaceChange } from '../../components/language/languageInterfaceChange';

/**
 * These values double as the keys of the choices record in the screen, so each tab has its own
 * slot there.
 */
const AccountLanguageTab = { App: 'appLang', Communication: 'communicationLang' } as const;
type AccountLanguageTab = EnumValue<typeof AccountLanguageTab>;

function AccountLanguageTabs(props: TabContainerProps<AccountLanguageTab>) {
  const insets = useRemoveInsetsScrollView({
    contentContainerStyle: props.contentContainerStyle,
    horizontal: true,
    noHorizontal: true,
    replaceWithPadding: true,
    style: props.style,
  });
  // The insets are spread after the props, so the style values they carry win over the ones passed
  // in. In the opposite order the raw props would override the adjusted ones.
  return (
    <TabNavigation.Container size="l" testID="Language/Tabs" {...props} {...insets}>
      <TabSimple
        Tab={TabNavigation}
        title={t('languages.tabs.appLanguage')}
        value={AccountLanguageTab.App}
      />
      <TabSimple
        Tab={TabNavigation}
        title={t('languages.tabs.communicationLanguage')}
        value={AccountLanguageTab.Communication}
      />
    </TabNavigation.Container>
  );
}

/** The language of the app, and the one in which the exchange writes to the user. */
export function AccountLanguageScreen() {
  const { language } = useTranslation();
  const user = useUser().data;
  const [tab, setTab] = useState<AccountLanguageTab>(AccountLanguageTab.App);
  // Holds the picks not taken from the server, one per tab. A missing key means nothing was tapped
  // on that tab yet, and switching tabs keeps the pick made on the other.
  const [choices, setChoices] = useState<Partial<Record<AccountLanguageTab, string>>>({});
  const appLanguages = useQuery(languageInterfaceListQuery());
  // Both list queries are mounted whichever tab is open; the tab only selects whose result is
  // shown.
  const mailLanguages = useQuery(languageCommunicationListQuery());

  // Without user data there is no communication language to compare with, so the screen falls back
  // to the interface language whatever the tab. The check also narrows user for the read of
  // user.language below.
  const isApp = tab === AccountLanguageTab.App || !user;
  const { data: languages, error, refetch } = isApp ? appLanguages : mailLanguages;
  const current = isApp ? language : user.language;
  // The pick wins over the current value. With current "en", a tap on "de" gives chosen "de" and
  // enables the button; tapping "en" again makes both equal and disables it.
  const chosen = choices[tab] ?? current;

  const save = useAction(async (iso: string) => {
    // An interface change ends here, without the mutation or the toast below.
    if (isApp) return void (await languageInterfaceChange(iso));
    await mutationExecute(languageCommunicationSetMutation(), iso);
    toastSuccessShow(t('languages.saved'));
  });

  return (
    <Screen testID="AccountLanguageScreen">
      <Screen.Content contentContainerStyle={{ gap: SPACE.l }}>
        <Text.Heading>{t('languages.title')}</Text.Heading>
        {user && (
          <AccountLanguageTabs onValueChange={setTab} selectedValue={tab} style={styles.tabs} />
        )}
        <Text>
          {t(isApp ? 'welcome.language.interface.text' : 'welcome.language.communication.text')}
        </Text>
        {languages ? (
          <View role="radiogroup">
            {languages.map((item, index) => (
              <LanguageField
                isCurrent={item.iso === current}
                isLastChild={index === languages.length - 1}
                isSelected={item.iso === chosen}
                key={item.code}
                language={item}
                onPress={({ iso }) => setChoices({ ...choices, [tab]: iso })}
              />
            ))}
          </View>
        ) : (
          <View style={styles.waiting}>
            <LoadAbsent query={{ error, refetch }} title={t('welcome.language.failed')} />
          </View>
        )}
      </Screen.Content>
      <Screen.ButtonContainer>
        <ButtonSimple
          disabled={chosen === current}
          loading={save.isPending}
          onPress={() => chosen && save.run(chosen)}
          testID="LanguageConfirm"
          text={t('global.action.save')}
        />
      </Screen.ButtonContainer>
    </Screen>
  );
}

const styles = Styles.create({
  tabs: { flexGrow: 0 },
  waiting: { alignItems: 'center', flexGrow: 1, justifyContent: 'center' },
});
