/*
 * Drives `Drafts` through real navigations of the router, with a simple form and a page that only
 * counts its calls of `comeBack`. The end of each navigation makes `Drafts` compare addresses, so
 * every `go` has to be awaited before anything is checked. `isOver` on the form shows whether
 * `Drafts` has ended it.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';

import type { Mock } from 'vitest';

import { endCompany } from 'corvane/core/storage/company-holder';
import { DraftPage, Drafts, KeptForm } from './drafts';

@Component({ changeDetection: ChangeDetectionStrategy.Eager, template: '' })
class AnyPage {}

class Form implements KeptForm {
  isUnderWay = false;
  isAway = false;
  isOver = false;

  constructor(public isFilled = true) {}

  unsubscribeFromChanges(): void {
    this.isOver = true;
  }
}

describe('Drafts', () => {
  let drafts: Drafts;
  let page: DraftPage & { comeBack: Mock<() => void> };
  const go = (address: string) => TestBed.inject(Router).navigateByUrl(address);

  beforeEach(async () => {
    TestBed.configureTestingModule({ providers: [provideRouter([{ path: '**', component: AnyPage }])] });
    drafts = TestBed.inject(Drafts);
    // This has to come before `addPage`, which stores the current address as the page's own.
    await go('/payment?payee=1');
    // An object literal has `Object` as its constructor, and `Drafts` takes the constructor as the
    // kind of page. Every page made this way can therefore show the others' forms.
    page = { element: document.createElement('main'), comeBack: vi.fn<() => void>() };
    drafts.addPage(page);
  });

  it('keeps what has been typed until its user comes back to the same address', async () => {
    const form = new Form();
    drafts.show(form, page);
    await go('/history');
    expect([drafts.isAnyFilled, drafts.isShownFilled, form.isAway]).toEqual([true, false, true]);
    expect(page.comeBack).not.toHaveBeenCalled();

    // The kit shows the same page for another payee.
    await go('/payment?payee=2');
    // Only the query differs from the page's first address, so the page comes back, but the form
    // of payee 1 isn't offered for payee 2.
    expect([page.comeBack.mock.calls.length, drafts.find(page)]).toEqual([1, undefined]);
    const other = new Form();
    drafts.show(other, page);

    await go('/payment?payee=1');
    // The second form is filled, so it survives being left and waits at its own address.
    expect([page.comeBack.mock.calls.length, drafts.find(page), form.isOver, other.isOver]).toEqual([2, form, false, false]);
    drafts.show(form, page);
    expect([form.isAway, other.isAway]).toEqual([false, true]);
  });

  it.each([
    ['untouched', { isFilled: false, isUnderWay: false }, true],
    ['filled', { isFilled: true, isUnderWay: false }, false],
    ['on its way to the bank', { isFilled: false, isUnderWay: true }, false],
  ])('ends a form that is %s when its user leaves it: %s %s', async (_, state, isOver) => {
    const form = Object.assign(new Form(), state);
    drafts.show(form, page);
    await go('/history');
    expect([form.isOver, drafts.has(form)]).toEqual([isOver, !isOver]);
  });

  it('gives up only the form on the screen, not other forms of the page or forms that are being sent', () => {
    const [waiting, shown] = [new Form(), new Form()];
    drafts.show(waiting, page);
    drafts.show(shown, page);
    drafts.giveUp();
    // Showing the second form took the page away from the first one. A form without a page isn't
    // on the screen, so `giveUp` spares it and `find` offers it again.
    expect([waiting.isOver, shown.isOver, drafts.find(page)]).toEqual([false, true, waiting]);

    const sent = Object.assign(new Form(), { isUnderWay: true });
    drafts.show(sent, page);
    drafts.giveUp();
    // A form under way doesn't count as filled here, although `isFilled` is true.
    expect([sent.isOver, drafts.isShownFilled]).toEqual([false, false]);
  });

  it('moves a form to the page that shows it now, and ends all forms when the company changes', async () => {
    const form = new Form();
    drafts.show(form, page);
    // Only the link to the page is cut. The draft keeps its address and kind, by which the next
    // page finds it.
    drafts.removePage(page);
    expect(drafts.getPage(form)).toBeUndefined();
    const next = { ...page };
    drafts.addPage(next);
    expect(drafts.find(next)).toBe(form);
    drafts.show(form, next);
    expect(drafts.getPage(form)).toBe(next);

    // Unlike `giveUp`, the end of a company spares no form, not even one under way.
    endCompany();
    expect([form.isOver, drafts.isAnyFilled]).toEqual([true, false]);
  });
});
