/** Lists the showcases of the developers' page for the development build, which can't read a folder itself. */
import { globSync, writeFileSync } from 'node:fs';
import { basename } from 'node:path';

const entries = globSync('src/dev/showcase/*.showcase.ts')
  .map((file) => basename(file, '.showcase.ts'))
  .sort()
  .map((name) => `  '${name}': () => import('./showcase/${name}.showcase'),\n`);
writeFileSync('src/dev/showcases.js', `export const showcases = {\n${entries.join('')}};\n`);
