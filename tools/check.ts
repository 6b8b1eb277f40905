/**
 * Checks types and templates of the named folders and of what they import: `npm run check -- corvane/core src/app.mobile`. Without names it
 * checks everything. It is much faster than a build, and unfinished files elsewhere don't matter.
 */
import { spawnSync } from 'node:child_process';
import { mkdirSync, rmSync, writeFileSync } from 'node:fs';

const folders = process.argv.slice(2).map((folder) => folder.replace(/\/$/, ''));
const config = `.tmp/check-${process.pid}.json`;

mkdirSync('.tmp', { recursive: true });
writeFileSync(
  config,
  JSON.stringify({
    extends: '../tsconfig.json',
    compilerOptions: { types: ['vitest/globals', 'node'], paths: { 'corvane/*': ['../corvane/*'], 'src/*': ['../src/*'] } },
    include: (folders.length ? folders : ['corvane', 'src']).map((name) => (name.endsWith('.ts') ? `../${name}` : `../${name}/**/*.ts`)),
  }),
);
const { status } = spawnSync('ngc', ['-p', config, '--noEmit'], { stdio: 'inherit' });
rmSync(config, { force: true });
process.exit(status ?? 1);
