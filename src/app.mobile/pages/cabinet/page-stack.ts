import { ComponentRef, ElementRef, inject } from '@angular/core';
import type { ActivatedRoute } from '@angular/router';
import { IonRouterOutlet } from '@ionic/angular';

import type { OpenForms } from 'corvane/core/application/back/open-forms';

interface KeptPage {
  element: HTMLElement;
  /** Without its query. */
  url: string;
  ref: ComponentRef<unknown>;
  unlistenEvents(): void;
}

/** What the kit keeps to itself. */
interface PageStack {
  views: KeptPage[];
  activeView?: KeptPage;
  createView(page: ComponentRef<unknown>, route: ActivatedRoute): KeptPage;
  getExistingView(route: ActivatedRoute): KeptPage | undefined;
  insertView(page: KeptPage, direction: string): KeptPage[];
}

/**
 * When a page gives up its place (`replaceUrl`), the kit ends the last one of its list. After a look at another tab that would be
 * the other tab's page, and a form whose document has gone its way would come back filled in.
 */
export function putShownPageLast(outlet: IonRouterOutlet): void {
  const stack = getStack(outlet);
  const { activeView } = stack;
  if (activeView && stack.views.includes(activeView)) stack.views = [...stack.views.filter((page) => page !== activeView), activeView];
}

/**
 * Two habits of the kit would harm forms. It ends the pages of a section when the user comes to another one of it: what has been
 * typed there waits instead. And it knows a page by its address without the query: who begins with another payee gets another form.
 */
export function keepForms(outlet: IonRouterOutlet, forms: OpenForms): void {
  const stack = getStack(outlet);
  if (Object.hasOwn(stack, 'insertView')) return;
  const { createView, getExistingView, insertView } = stack;
  const starts = new WeakMap<KeptPage, string>();
  // The first page is there already.
  if (stack.activeView) starts.set(stack.activeView, getStart(outlet.activatedRoute));
  stack.createView = (content, route) => {
    const page = createView.call(stack, content, route);
    starts.set(page, getStart(route));
    return page;
  };
  stack.getExistingView = (route) => {
    const found = getExistingView.call(stack, route);
    if (!found || !forms.has(found.element)) return found;
    return stack.views.find((page) => page.url === found.url && starts.get(page) === getStart(route));
  };
  stack.insertView = (entering, direction) => {
    // The one on the screen ends as its user wishes.
    const hidden = stack.views.filter((page) => page !== stack.activeView);
    const left = insertView.call(stack, entering, direction);
    const waiting = hidden.filter((page) => !left.includes(page) && forms.isFilled(page.element));
    stack.views = [...waiting, ...left];
    return [...stack.views];
  };
}

/** A form behind the page on the screen has done its work: it must not come back filled in. Yields true if its user is elsewhere. */
export function endHiddenPage(outlet: IonRouterOutlet, content: HTMLElement): boolean {
  const stack = getStack(outlet);
  const ended = stack.views.find(({ element }) => element.contains(content));
  if (ended === stack.activeView) return false;
  if (!ended) return true;
  stack.views = stack.views.filter((page) => page !== ended);
  ended.ref.destroy();
  ended.unlistenEvents();
  return true;
}

/** For a page to call when its form has done its work: it ends if its user has gone elsewhere meanwhile, and then leads them nowhere. */
export function injectHiddenEnd(): () => boolean {
  const outlet = inject(IonRouterOutlet, { optional: true });
  const content = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  return () => !!outlet && endHiddenPage(outlet, content);
}

function getStack(outlet: IonRouterOutlet): PageStack {
  return (outlet as unknown as { stackCtrl: PageStack }).stackCtrl;
}

function getStart({ snapshot }: ActivatedRoute): string {
  return JSON.stringify(snapshot.queryParams);
}
