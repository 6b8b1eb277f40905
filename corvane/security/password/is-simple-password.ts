const rows = ['abcdefghijklmnopqrstuvwxyz', '01234567890', 'qwertyuiop', 'asdfghjkl', 'zxcvbnm', 'password', 'admin', 'welcome'];
const shortestRun = 3;
/** The number of characters that must be left besides the simple parts. */
const leastLeft = 4;

/** True if little is left of the password without neighbouring keys, repeated characters and common words. */
export function isSimplePassword(password: string): boolean {
  const text = password.toLowerCase();
  const runs = rows.flatMap((row) => [row, [...row].reverse().join('')]);
  let left = 0;
  for (let start = 0; start < text.length;) {
    const length = getRunLength(text.slice(start), runs);
    if (length < shortestRun) left++;
    start += length < shortestRun ? 1 : length;
  }
  return left < leastLeft;
}

function getRunLength(text: string, runs: string[]): number {
  let length = 1;
  const isRun = (part: string) => part === part[0].repeat(part.length) || runs.some((run) => run.includes(part));
  while (length < text.length && isRun(text.slice(0, length + 1))) length++;
  return length;
}
