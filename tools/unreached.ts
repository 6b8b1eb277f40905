/**
 * Names the files of the library that nothing reaches from the app, the local bank or the developers' page. What only other front ends
 * use belongs to `corvane/other-front-ends/`, so that nobody takes it for a part of the app.
 */
import { globSync, readFileSync } from 'node:fs';
import { join } from 'node:path/posix';

const files = new Set(globSync('{bank,corvane,e2e,src}/**/*.ts'));
const starts = /^(src\/(main|environments\/.+|dev\/.+)|(bank|e2e)\/.+)\.ts$/;
const isForOthers = (file: string) => file.startsWith('corvane/other-front-ends/') || /\.(spec|testing|d)\.ts$/.test(file);

const reached = new Set([...files].filter((file) => starts.test(file) && !isForOthers(file)));
// The set grows while it is walked.
for (const file of reached)
  for (const [, path] of readFileSync(file, 'utf8').matchAll(/(?:from|import)\s*\(?\s*'([^']+)'/g)) {
    const target = `${path.startsWith('.') ? join(file, '..', path) : path}.ts`;
    if (files.has(target)) reached.add(target);
  }

const unreached = [...files].filter((file) => file.startsWith('corvane/') && !reached.has(file) && !isForOthers(file));
if (unreached.length) {
  console.error(`Nothing reaches these files. Remove them, or move them to corvane/other-front-ends/:\n${unreached.join('\n')}`);
  process.exit(1);
}
