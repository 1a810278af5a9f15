// Browsers forget within an `async` function what it was called for: after each `await` the code runs as
// if by itself. Here such a function becomes one whose steps `src/platform/asyncContext.ts` takes.
const { join, sep } = require('node:path');

const FOLDER = join(__dirname, '../../src') + sep;

module.exports = ({ types: t }) => {
  const functionChange = (path) => {
    const { async, body, generator } = path.node;
    if (!async || generator) return;
    let waits = false;
    path.traverse({
      Function: (inner) => inner.skip(),
      AwaitExpression(awaited) {
        waits = true;
        awaited.replaceWith(t.yieldExpression(awaited.node.argument));
      },
    });
    // Without one it ends before its caller goes on.
    if (!waits) return;
    path.node.async = false;
    const { body: steps, directives } = path.get('body').isBlockStatement()
      ? body
      : t.blockStatement([t.returnStatement(path.node.body)]);
    const work = t.functionExpression(null, [], t.blockStatement(steps), true);
    const run = t.returnStatement(t.callExpression(t.identifier('asyncRun'), [work]));
    path.get('body').replaceWith(t.blockStatement([run], directives));
    path.get('body.body.0.argument.arguments.0').unwrapFunctionEnvironment();
  };

  return {
    name: 'awaits-followed',
    visitor: {
      Program: {
        // The React Compiler must have seen the functions as they are written.
        exit(program, { filename }) {
          if (filename.startsWith(FOLDER)) program.traverse({ Function: functionChange });
        },
      },
    },
  };
};
