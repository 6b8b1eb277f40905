/**
 * Merges the features' dictionaries (`<feature>.en.json`, `<feature>.ru.json` beside the code) into one file for each language. A Russian
 * text with two meanings gets a context: `'Счет::invoice'` is shown as "Счет" and has its own English text.
 *
 * With `--check` it also finds Russian texts without an English one: all texts that are translated, and all that begin with a capital
 * letter. Lines that end with `// untranslated` are skipped: their words are compared or sent by the code, or become a part of another
 * text.
 */
import { globSync, mkdirSync, readFileSync, writeFileSync } from 'node:fs';

type Dictionary = Record<string, string>;

const houses = ['corvane', 'src'];
const files = (pattern: string) => houses.flatMap((house) => globSync(`${house}/**/${pattern}`)).sort();
const problems: string[] = [];
const context = '::';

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
const withContext = Object.keys(english).filter((key) => key.includes(context));
const russian = { ...Object.fromEntries(withContext.map((key) => [key, key.split(context)[0]])), ...merge('ru') };
mkdirSync('src/Content/i18n', { recursive: true });
writeFileSync('src/Content/i18n/en.json', JSON.stringify(english));
writeFileSync('src/Content/i18n/ru.json', JSON.stringify(russian));

/**
 * Files without texts to translate: tests, other front ends, code that takes words apart or puts them together, and texts for the bank and
 * others.
 */
const unseen = [
  /\.(spec|testing)\.ts$|^src\/dev\/|^corvane\/web\//,
  /\/(date-names|locale\.service|product-images\.service|to-card-letters|transliterate)\.ts$/,
  /\/(account-requisites|dealing-application|exchange-file|exchange-names|letter-answer|letter-text|nds-text|ruble-payments|withdrawal-letter)\.ts$/,
];

/**
 * Whether a text looks like a sentence ("С новым сроком", "SMS-сервис") or a field's name ("ИНН получателя"). A single word in capitals is
 * a code.
 */
const isRead = (text: string) => /^[^А-ЯЁа-яё]*[А-ЯЁ]([а-яё]|[А-ЯЁ]*[ /-]+[А-ЯЁа-яё])|^[A-Z][\w-]*[ -][а-яё]/.test(text);

/** The Russian texts of a line that users will read. */
function findTexts(line: string): string[] {
  const found = findComposedTexts(line).filter(isRead);
  for (const { 0: literal, 1: single, 2: double, index } of line.matchAll(/'((?:[^'\\]|\\.)*)'|"([^"]*)"/g)) {
    // An expression in a template contains literals of its own.
    if (double?.includes("'")) found.push(...findTexts(double));
    const text = single ?? double;
    const isTranslated =
      /^\s*\|\s*translate\b/.test(line.slice(index + literal.length)) || /\.(instant|get|stream)\($/.test(line.slice(0, index));
    if (!double?.includes("'") && (isTranslated ? /[А-ЯЁа-яё]/.test(text) : isRead(text))) found.push(unescape(text));
  }
  return found;
}

/** Texts that contain numbers or names. The dictionary has them with numbered gaps: "Осталось {{0}} ₽". */
function findComposedTexts(line: string): string[] {
  const found: string[] = [];
  for (let from = line.indexOf('`'); from >= 0;) {
    let text = '';
    let gaps = 0;
    let depth = 0;
    let at = from + 1;
    for (; at < line.length && (depth || line[at] !== '`'); at++) {
      if (line.startsWith('${', at)) {
        if (!depth++) text += `{{${gaps++}}}`;
        at++;
      } else if (depth) depth += line[at] === '{' ? 1 : line[at] === '}' ? -1 : 0;
      else text += line[at];
    }
    // A template literal of several lines is markup.
    if (at < line.length && gaps && !/<\w|\{\{ /.test(text)) found.push(unescape(text));
    from = line.indexOf('`', at + 1);
  }
  return found;
}

function unescape(text: string): string {
  return text.replace(/\\u(\w{4})/g, (_, code: string) => String.fromCharCode(parseInt(code, 16))).replace(/\\(.)/g, '$1');
}

function withoutComment(line: string): string {
  return /^\s*(\*|\/\*|\/\/|<!--)|\/\/ untranslated$|\b(console\.\w+|tellDeveloper)\(/.test(line) ? '' : line.replace(/\s\/\/\s.*/, '');
}

if (process.argv.includes('--check')) {
  for (const file of [...files('*.html'), ...files('*.ts')].filter((name) => !unseen.some((names) => names.test(name)))) {
    const texts = readFileSync(file, 'utf8').split('\n').map(withoutComment).flatMap(findTexts);
    for (const text of new Set(texts)) if (!(text in english)) problems.push(`${file}: no English for "${text}"`);
  }
}

for (const problem of problems) console.error(problem);
// Two translations of one text fail the check, but not a build, which uses the last one.
process.exit(problems.length && process.argv.includes('--check') ? 1 : 0);
