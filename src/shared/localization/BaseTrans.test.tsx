/*
 * Checks how translated texts become elements, and how values are filled into them. The cases put
 * their texts into the shared i18n instance first, then compare the drawn result.
 */
import { render } from '@testing-library/react';
import { createElement, type ReactNode } from 'react';
import { i18n } from '#/shared/localization/core/i18n';
import { BaseTrans } from './BaseTrans';
import { t } from './t';

const Paragraph = ({ children }: { children: ReactNode }) => createElement('p', null, children);
const components = {
  Terms: createElement('b', null, 'the terms'),
  Mark: createElement('i'),
};

// The third case shows that tags are read before values are filled in: the "<Mark>" inside the
// name stays plain text. In the last, a tag without an element keeps its words, and a stray
// closing tag vanishes.
test.each([
  ['Agree to <Terms /> now', '<p>Agree to <b>the terms</b> now</p>'],
  ['Agree to <Terms>our terms</Terms>', '<p>Agree to <b>our terms</b></p>'],
  ['<Mark>All <Terms/>, {name}</Mark>', '<p><i>All <b>the terms</b>, a &lt;Mark&gt; b</i></p>'],
  ['<Other>Words</Other> stay </Mark>', '<p>Words stay </p>'],
])('%s', (text, html) => {
  i18n.addResource('en', 'translation', 'sample', text);
  const { container } = render(
    <BaseTrans
      i18nKey="sample"
      parent={Paragraph}
      components={components}
      values={{ name: 'a <Mark> b' }}
    />,
  );
  expect(container.innerHTML).toBe(html);
});

test('a key without text shows its default', () => {
  const { getByText } = render(
    <BaseTrans i18nKey="no.such.key" defaults="Fees from {min}" values={{ min: 1 }} />,
  );
  expect(getByText('Fees from 1')).toBeTruthy();
});

test.each([undefined, null, Number.NaN])('a value that is %p isn’t known', (value) => {
  i18n.addResource('en', 'translation', 'seconds_other', '{count} s of {limit}%');
  // The percent sign goes with its value: an unknown limit turns "{limit}%" into a dash alone.
  expect(t('seconds', { count: value, limit: value })).toBe('– s of –');
  expect(t('seconds', { count: 5 })).toBe('5 s of –');
});
