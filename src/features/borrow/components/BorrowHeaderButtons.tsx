/*
 * Supplies the parts of a borrowing screen's header: a row that spaces out whatever buttons it is
 * given, and a button that opens the history.
 */
import History from 'lucide-react-native/icons/history';
import type { ReactNode } from 'react';
import { View } from 'react-native';
import { historyNavigate } from '#/shared/appMode/historyNavigate';
import { ButtonIcon, ButtonPlainPrimary, SPACE } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';

export function BorrowHeaderButtons({ children }: { children: ReactNode }) {
  return (
    <View style={{ alignItems: 'center', flexDirection: 'row', gap: SPACE.l }}>{children}</View>
  );
}

type BorrowHistoryButtonProps = { subTab: 'borrow' | 'institutionalLoan'; testID: string };

/**
 * The history opens on its collateral tab, and subTab picks the section within it. The button is
 * an icon without text, so its accessibility label is what a screen reader announces.
 */
export function BorrowHistoryButton({ subTab, testID }: BorrowHistoryButtonProps) {
  const navigation = useNavigation();
  return (
    <ButtonIcon
      accessibilityLabel={t('borrow.history')}
      Button={ButtonPlainPrimary}
      Icon={History}
      onPress={() => historyNavigate(navigation, { tab: 'collateral', subTab })}
      testID={testID}
    />
  );
}
