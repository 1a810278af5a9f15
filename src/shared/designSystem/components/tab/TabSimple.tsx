import type { ReactNode } from 'react';
import type { TabMember, TabProps } from './tabFamily';

type TabSimpleProps = Omit<TabProps, 'children'> & {
  /** The kind of tab to draw. */
  Tab: TabMember;
  title: ReactNode;
};

/** A tab that holds only a title. */
export function TabSimple({ Tab, title, ...props }: TabSimpleProps) {
  return (
    <Tab {...props}>
      <Tab.Title>{title}</Tab.Title>
    </Tab>
  );
}
