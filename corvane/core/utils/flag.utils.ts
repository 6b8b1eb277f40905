/** True for a flag that the server has set, as a boolean or as a text. Some answers only count the text: compare those with 'true'. */
export function isSet(flag: unknown): boolean {
  return flag === true || flag === 'true';
}
