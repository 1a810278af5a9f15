/*
 * Checks that a component reading its texts through the hook is drawn again after a change of
 * language and after a reload of texts.
 */
import { act, render } from '@testing-library/react';
import { Text } from 'react-native';
import { eventBusEmit } from '#/shared/eventbus/eventBus';
import { i18n } from '#/shared/localization/core/i18n';
import { LocalizationContext } from './LocalizationContext';
import { useTranslation } from './useTranslation';

function Title() {
  const { t } = useTranslation();
  return <Text testID="title">{t('global.paste')}</Text>;
}

test('drawn texts follow the language and texts that were loaded anew', async () => {
  const { getByTestId } = render(
    <LocalizationContext>
      <Title />
    </LocalizationContext>,
  );
  expect(getByTestId('title').textContent).toBe('Paste');

  i18n.addResource('uk', 'translation', 'global.paste', 'Вставити');
  await act(async () => void (await i18n.changeLanguage('uk')));
  expect(getByTestId('title').textContent).toBe('Вставити');

  // The language stays the same here, so no language change is announced, and the event below is
  // what makes the provider renew its translator.
  i18n.addResource('uk', 'translation', 'global.paste', 'Вклеїти');
  act(() => eventBusEmit('localizationReload'));
  expect(getByTestId('title').textContent).toBe('Вклеїти');
});
