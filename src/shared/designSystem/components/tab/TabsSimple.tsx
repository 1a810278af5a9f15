import type { ReactNode } from 'react';
import { TabFilter } from './TabFilter';
import { TabSimple } from './TabSimple';
import type { TabContainerProps, TabMember } from './tabFamily';

type TabsSimpleProps<Value extends string> = Omit<TabContainerProps<Value>, 'children'> & {
  /** The kind of tabs to draw, in place of filters. */
  Tab?: TabMember;
  /** Begins the test id of each tab; its value follows. */
  tabTestID?: string;
  titleOf: (value: Value) => ReactNode;
  values: readonly Value[];
};

/** A row of tabs that hold only titles, one for each value. */
export function TabsSimple<Value extends string>({
  Tab = TabFilter,
  tabTestID,
  titleOf,
  values,
  ...container
}: TabsSimpleProps<Value>) {
  return (
    <Tab.Container {...container}>
      {values.map((value) => (
        <TabSimple
          key={value}
          Tab={Tab}
          testID={tabTestID && `${tabTestID}/${value}`}
          title={titleOf(value)}
          value={value}
        />
      ))}
    </Tab.Container>
  );
}
