import { useEffect, useState } from 'react';
import { afterPaint } from '#/platform/afterPaint';
import { lazyPart } from '#/shared/other/core/lazyPart';
import { LiteMainPage } from './LiteMainPage';
import { LiteMainTotal } from './LiteMainTotal';

const LiteMainSections = lazyPart(() =>
  import('./LiteMainSections').then((m) => m.LiteMainSections),
);

/** The home page of the main tab. Only the total is in the first frame. */
export function LiteMainHomeContent(props: { onScrollToCryptoCard: () => void }) {
  const [isPainted, setIsPainted] = useState(false);
  useEffect(() => afterPaint(() => setIsPainted(true)), []);
  return (
    <LiteMainPage>
      <LiteMainTotal />
      {isPainted && <LiteMainSections {...props} />}
    </LiteMainPage>
  );
}
