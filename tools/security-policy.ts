/** Adds hosts to the rules of the page's security policy. */
export function allowHosts(html: string, allowed: Record<string, string[]>): string {
  const addHosts = (rule: string) => [rule, ...(allowed[rule.split(' ')[0]] ?? [])].join(' ');
  return html.replace(/(?<=http-equiv="Content-Security-Policy"\s+content=")[^"]+/, (policy) =>
    policy.split(/;\s*/).map(addHosts).join('; '),
  );
}

/** What an app in a phone's package loads from the bank by the web view. All else goes through the phone's HTTP plugin. */
export const allowForPhone = (server: string): Record<string, string[]> => ({ 'img-src': [new URL(server).origin] });
