import type { ReactNode } from 'react';
import type { IconDrawing } from '../icon/Icon';
import { Accordion, type AccordionProps } from './Accordion';

type AccordionSimpleProps = Omit<AccordionProps, 'children'> & {
  title: ReactNode;
  text: ReactNode;
  Icon?: IconDrawing;
};

/** A question with its answer, or any title with a text that can be opened. */
export function AccordionSimple({ title, text, Icon, ...props }: AccordionSimpleProps) {
  return (
    <Accordion {...props}>
      <Accordion.Header>
        {Icon && <Accordion.Icon Icon={Icon} />}
        <Accordion.Title>{title}</Accordion.Title>
      </Accordion.Header>
      <Accordion.Content>
        <Accordion.Text>{text}</Accordion.Text>
      </Accordion.Content>
    </Accordion>
  );
}
