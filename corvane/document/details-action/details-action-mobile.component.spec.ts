/*
 * Tests the rendered strip of action buttons: which taps get through, the badge, the disabled
 * state and the empty case. The helper create renders the component with a list of buttons and
 * collects the actions that it emits, so the tests compare that list or look at the page.
 */
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';

import { ButtonViewModel } from 'corvane/shared/components/ui-button/button.view-model';
import { DetailsActionMobileComponent } from './details-action-mobile.component';

describe('the action strip', () => {
  const send = new ButtonViewModel('send', 'Отправить', 1, undefined, false, 3);
  const save = new ButtonViewModel('save', 'Сохранить', 2);
  // Disabled by its last argument: a tap on it must neither emit an action nor start the pause.
  const off = new ButtonViewModel('print', 'Печать', 3, undefined, true);

  function create(model: ButtonViewModel[]) {
    TestBed.configureTestingModule({ providers: [provideTranslateService()] });
    const fixture = TestBed.createComponent(DetailsActionMobileComponent);
    fixture.componentRef.setInput('model', model);
    fixture.detectChanges();
    const actions: string[] = [];
    fixture.componentInstance.toAction.subscribe((action) => actions.push(action));
    return { fixture, actions, page: fixture.nativeElement as HTMLElement };
  }

  afterEach(() => vi.useRealTimers());

  it('accepts one action a second, whichever button is tapped', () => {
    vi.useFakeTimers();
    const { page, actions } = create([send, save, off]);
    const tap = (name: string, later: number) => {
      page.querySelector<HTMLElement>(`#${name}`)?.click();
      // The clock moves after the click, so the second argument is the gap before the next tap.
      vi.advanceTimersByTime(later);
    };
    // Send is tapped at 150 ms and accepted. The taps at 450 and 750 ms fall within its second and
    // are dropped, even the one on another button. The next tap on save comes at 1350 ms, when the
    // pause is over.
    tap('print', 150);
    tap('send', 300);
    tap('send', 300);
    tap('save', 600);
    expect(actions).toEqual(['send']);
    tap('save', 150);
    expect(actions).toEqual(['send', 'save']);
  });

  it('shows how many documents an action is for, and is disabled while one is running', () => {
    const { fixture, page } = create([send, save]);
    expect(page.querySelector('.details-action__item-badge')?.textContent).toBe('3');
    fixture.componentRef.setInput('loading', true);
    fixture.detectChanges();
    expect([...page.querySelectorAll('button')].every(({ disabled }) => disabled)).toBe(true);
  });

  it('is hidden without buttons', () => expect(create([]).page.querySelector('.details-action')).toBeNull());
});
