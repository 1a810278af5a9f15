// The React Compiler has each component remember what it has made out of the same values. It doesn't
// see what plain functions read by themselves: `dateFormat` the language, `t` the texts, `dateNow` the
// day. So with a new language, new texts or a new day every component is drawn again and forgets what
// it remembers, but not its state.
import { use } from 'react';
import runtime from 'react/compiler-runtime';
import { TranslationContext } from '../LocalizationContext';

type Memory = unknown[];

const compiled = runtime as unknown as { c: (size: number) => Memory };
const memoryOf = compiled.c;
const NOTHING = Symbol.for('react.memo_cache_sentinel');

compiled.c = (size) => {
  const translation = use(TranslationContext);
  const memory = memoryOf(size + 1);
  if (memory[size] !== translation) {
    memory.fill(NOTHING);
    memory[size] = translation;
  }
  return memory;
};
