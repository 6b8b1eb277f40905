import type { IonRouterOutlet } from '@ionic/angular';

/** What the kit keeps to itself. */
interface PageStack {
  views: unknown[];
  activeView?: unknown;
}

/**
 * When a page gives up its place (`replaceUrl`), the kit ends the last one of its list. After a look at another tab that would be
 * the other tab's page, and a form whose document has gone its way would come back filled in.
 */
export function putShownPageLast(outlet: IonRouterOutlet): void {
  const stack = (outlet as unknown as { stackCtrl: PageStack }).stackCtrl;
  const { activeView } = stack;
  if (activeView && stack.views.includes(activeView)) stack.views = [...stack.views.filter((view) => view !== activeView), activeView];
}
