/*
 * Renders `BaseTab` pages under a bare `TabContext`, with no pager around them, and checks three
 * things: when a hidden page mounts, that state outlives a switch, and which queries a refresh
 * reaches. `Content` writes its state into its text, so the tests read it from the screen, while
 * `ScopeTeller` hands the query scope of its place to the test.
 */
import { fireEvent, render, screen } from '@testing-library/react';
import { use, useEffect, useState } from 'react';
import { Text } from 'react-native';
import { QueryContext, type QueryContextValue } from '#/shared/api/core/query/QueryContext';
import { QueryProvider } from '#/shared/api/core/query/QueryProvider';
import { RootElementContext } from '#/shared/navigation/core/RootElementContext';
import { useIsLazy } from '#/shared/navigation/core/useIsLazy';
import { TabContext } from '../../core/TabContext';
import { BaseTab } from './BaseTab';

/**
 * One text shows both the local count and the lazy flag: a remounted page would fall back to 0,
 * and a switch flips the last word.
 */
function Content({ name }: { name: string }) {
  const isLazy = useIsLazy();
  const [count, setCount] = useState(0);
  return (
    <Text onPress={() => setCount(count + 1)}>
      {`${name} ${count} ${isLazy ? 'rests' : 'lives'}`}
    </Text>
  );
}

/**
 * With `isLaidOut` false the root counts as not yet laid out, which holds back page b but not page
 * a, the active one.
 */
function Pages({ active, isLaidOut = true }: { active: string; isLaidOut?: boolean }) {
  return (
    <RootElementContext value={{ isFocused: true, isLaidOut }}>
      <TabContext value={active}>
        {['a', 'b'].map((tab) => (
          <BaseTab key={tab} tab={tab}>
            <Content name={tab} />
          </BaseTab>
        ))}
      </TabContext>
    </RootElementContext>
  );
}

test('a hidden page waits for the screen, the one in front never', () => {
  const { rerender } = render(<Pages active="a" isLaidOut={false} />);
  expect(screen.getByTestId('TabPage-a')).toBeTruthy();
  expect(screen.queryByTestId('TabPage-b')).toBeNull();
  rerender(<Pages active="a" />);
  expect(screen.getByText('b 0 rests')).toBeTruthy();
});

test('a page keeps its state while another is in front', () => {
  const { rerender } = render(<Pages active="a" />);
  fireEvent.click(screen.getByText('a 0 lives'));
  // Page a has counted to 1 by now. Reading `a 1 rests` next proves that it was hidden and not
  // unmounted.
  rerender(<Pages active="b" />);
  expect(screen.getByText('a 1 rests')).toBeTruthy();
  expect(screen.getByText('b 0 lives')).toBeTruthy();
  rerender(<Pages active="a" />);
  expect(screen.getByText('a 1 lives')).toBeTruthy();
});

type Scope = NonNullable<QueryContextValue>;

function ScopeTeller({ onScope }: { onScope: (scope: Scope) => void }) {
  const scope = use(QueryContext);
  // Without a dependency list this reports after each render, so the callback may run more than
  // once for one scope.
  useEffect(() => {
    if (scope) onScope(scope);
  });
  return null;
}

test("a refresh inside a page reaches its own queries and the screen's", async () => {
  const refreshed: string[] = [];
  const query = (name: string) => ({
    queryKey: [name],
    // `void` drops the number that `push` returns, so the promise resolves to undefined.
    onRefresh: async () => void refreshed.push(name),
  });
  const scopes: Scope[] = [];
  render(
    <QueryProvider>
      <ScopeTeller onScope={(scope) => scope.add(query('screen'))} />
      <TabContext value="a">
        {['a', 'b'].map((tab) => (
          <BaseTab key={tab} tab={tab}>
            <ScopeTeller
              onScope={(scope) => {
                scope.add(query(tab));
                scopes.push(scope);
              }}
            />
          </BaseTab>
        ))}
      </TabContext>
    </QueryProvider>,
  );
  // Effects of earlier siblings run first, so the first scope is that of page a. Its refresh must
  // climb to the screen's query but not cross over to page b. The names are sorted because their
  // order is not under test.
  await scopes[0]?.refresh();
  expect(refreshed.sort()).toEqual(['a', 'screen']);
});
