/*
 * Runs the helpers of page-stack against a real Ionic outlet and Angular router with three empty
 * pages. Each test opens addresses in turn and then looks at which page elements are still in the
 * document, as the outlet keeps covered pages there. The checks after a navigation use vi.waitFor,
 * because the outlet may remove a page some time later.
 */
import { ChangeDetectionStrategy, Component, inject, ViewChild } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { ActivatedRoute, provideRouter, RouteReuseStrategy, Router } from '@angular/router';
import { IonicRouteStrategy, IonRouterOutlet } from '@ionic/angular';

import type { OpenForms } from 'corvane/core/application/back/open-forms';
import { endHiddenPage, keepForms, putShownPageLast } from './page-stack';

@Component({ selector: 'test-form', changeDetection: ChangeDetectionStrategy.Eager, template: '' })
class FormComponent {
  /**
   * Read once, at creation: a form that was wrongly reused for another payee would still hold the
   * old one.
   */
  readonly payee = inject(ActivatedRoute).snapshot.queryParams['payee'];
}

@Component({ selector: 'test-list', changeDetection: ChangeDetectionStrategy.Eager, template: '' })
class ListComponent {}

@Component({ selector: 'test-main', changeDetection: ChangeDetectionStrategy.Eager, template: '' })
class MainComponent {}

@Component({
  selector: 'test-frame',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [IonRouterOutlet],
  template: `<ion-router-outlet tabs="true" />`,
})
class FrameComponent {
  @ViewChild(IonRouterOutlet) outlet!: IonRouterOutlet;
}

/** Against the kit itself: an update that keeps its pages in another way must fail here. */
describe('the pages that the kit keeps', () => {
  let outlet: IonRouterOutlet;
  let page: HTMLElement;
  const open = (url: string, extras = {}) => TestBed.inject(Router).navigateByUrl(url, extras);
  // Sorted, so that the expectations don't depend on the order of the elements.
  const pages = () => [...page.querySelectorAll('test-main, test-form, test-list')].map(({ localName }) => localName).sort();

  beforeEach(() => {
    TestBed.configureTestingModule({
      providers: [
        provideRouter([
          { path: 'main', component: MainComponent },
          { path: 'form', component: FormComponent },
          { path: 'list', component: ListComponent },
        ]),
        { provide: RouteReuseStrategy, useClass: IonicRouteStrategy },
      ],
    });
    const frame = TestBed.createComponent(FrameComponent);
    // Renders the outlet and fills the view query, so it must come before the outlet is read and
    // the first address is opened.
    frame.detectChanges();
    page = frame.nativeElement;
    ({ outlet } = frame.componentInstance);
  });

  it('end with the one that gives up its place, not the one that was opened last', async () => {
    // The second visit to the form shows the one that is already there, so the list is the newest
    // of the three pages while the form is in view.
    for (const address of ['/main', '/form', '/list', '/form']) await open(address);
    await vi.waitFor(() => expect(pages()).toEqual(['test-form', 'test-list', 'test-main']));

    putShownPageLast(outlet);
    await open('/main', { replaceUrl: true });
    await vi.waitFor(() => expect(pages()).toEqual(['test-list', 'test-main']));
  });

  it('hold a form for each payee, with what has been typed, until its work is done', async () => {
    const isForm = ({ localName }: Element) => localName === 'test-form';
    // Every form counts as open and filled here, so the helper has a reason to keep each of them.
    keepForms(outlet, { has: isForm, isFilled: isForm } as Partial<OpenForms> as OpenForms);
    const getPayee = () => outlet.component['payee'];
    await open('/main');
    // The third visit must find the first form again: payees 1, 2, 1 leave two forms, not three.
    for (const payee of ['1', '2', '1']) {
      await open(`/form?payee=${payee}`);
      expect(getPayee()).toBe(payee);
      // The way back to a page ends those that were opened from it.
      await open('/main');
    }
    await vi.waitFor(() => expect(pages()).toEqual(['test-form', 'test-form', 'test-main']));

    endHiddenPage(outlet, page.querySelector<HTMLElement>('test-form')!);
    // Checked without waiting, so the page has to be gone as soon as endHiddenPage returns.
    expect(pages()).toEqual(['test-form', 'test-main']);
  });
});
