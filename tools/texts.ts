/**
 * Merges the features' dictionaries (`<feature>.en.json`, `<feature>.ru.json` beside the code) into one file a language.
 * With `--check` it also finds Russian literals that go through the translation and have no English.
 */
import { globSync, mkdirSync, readFileSync, writeFileSync } from 'node:fs';

type Dictionary = Record<string, string>;

const houses = ['corvane', 'src'];
const files = (pattern: string) => houses.flatMap((house) => globSync(`${house}/**/${pattern}`)).sort();
const problems: string[] = [];

function merge(language: string): Dictionary {
  const texts: Dictionary = {};
  const from: Dictionary = {};
  for (const file of files(`*.${language}.json`)) {
    for (const [key, text] of Object.entries(JSON.parse(readFileSync(file, 'utf8')) as Dictionary)) {
      if (key in texts && texts[key] !== text) problems.push(`${file}: "${key}" is "${text}" here and "${texts[key]}" in ${from[key]}`);
      texts[key] = text;
      from[key] = file;
    }
  }
  return texts;
}

const english = merge('en');
mkdirSync('src/Content/i18n', { recursive: true });
writeFileSync('src/Content/i18n/en.json', JSON.stringify(english));
writeFileSync('src/Content/i18n/ru.json', JSON.stringify(merge('ru')));

if (process.argv.includes('--check')) {
  const literal = String.raw`'((?:[^'\\\n]|\\.)*[А-Яа-яЁё](?:[^'\\\n]|\\.)*)'|"([^"\n]*[А-Яа-яЁё][^"\n]*)"`;
  const uses = [
    new RegExp(String.raw`(?:${literal})\s*\|\s*translate\b`, 'g'),
    new RegExp(String.raw`\.(?:instant|get|stream)\(\s*(?:${literal})`, 'g'),
  ];
  for (const file of [...files('*.html'), ...files('*.ts')].filter((name) => !name.endsWith('.spec.ts') && !name.startsWith('src/dev/'))) {
    const source = readFileSync(file, 'utf8');
    for (const use of uses) {
      for (const [, single, double] of source.matchAll(use)) {
        const text = (single ?? double).replace(/\\(.)/g, '$1');
        if (!(text in english)) problems.push(`${file}: no English for "${text}"`);
      }
    }
  }
}

for (const problem of problems) console.error(problem);
// A build goes on with the first of two translations; the check doesn't.
process.exit(problems.length && process.argv.includes('--check') ? 1 : 0);
