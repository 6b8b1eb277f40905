/*
 * Tests the inline alert through its rendered elements: the classes for a type, the order and
 * events of its buttons, and closing. Each test builds its alert with `open`, which sets the
 * inputs by name before the first change detection.
 */
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';

import { AlertComponent } from './alert.component';

describe('an inline alert', () => {
  const open = (inputs: object) => {
    TestBed.configureTestingModule({ providers: [provideTranslateService()] });
    const alert = TestBed.createComponent(AlertComponent);
    for (const [name, value] of Object.entries(inputs)) alert.componentRef.setInput(name, value);
    alert.detectChanges();
    return alert;
  };

  // `warning` and `info` aren't among the types of inline alerts. Like undefined, they fall back
  // to the first type, which adds no class.
  it.each([
    ['attention', ['alert', 'alert_attention']],
    ['warning', ['alert']],
    ['info', ['alert']],
    [undefined, ['alert']],
  ])('of the type "%s" has the classes %o', (type, classes) => {
    expect([...open({ type }).nativeElement.querySelector('.alert').classList]).toEqual(classes);
  });

  // The second label is drawn first, and its click still reports `second`. An empty first label
  // leaves its button out.
  it.each([
    [
      ['Позже', 'Сейчас'],
      ['Сейчас', 'Позже'],
      ['second', 'first'],
    ],
    [['', 'Сейчас'], ['Сейчас'], ['second']],
  ])('with the buttons %o shows them as %o', (buttonInfo, labels, reports) => {
    // `withClose` is on as well, yet the labelled buttons are expected to be the only ones.
    const alert = open({ buttonInfo, withClose: true });
    const heard: string[] = [];
    alert.componentInstance.firstButtonClicked.subscribe(() => heard.push('first'));
    alert.componentInstance.secondButtonClicked.subscribe(() => heard.push('second'));
    const buttons: HTMLElement[] = [...alert.nativeElement.querySelectorAll('button')];
    buttons.forEach((button) => button.click());
    expect(buttons.map(({ textContent }) => textContent?.trim())).toEqual(labels);
    expect(heard).toEqual(reports);
  });

  it('stays closed after the user has closed it', () => {
    const alert = open({ withClose: true });
    alert.nativeElement.querySelector('button').click();
    // The click changes only the state of the component. The message leaves the page at the next
    // change detection.
    alert.detectChanges();
    expect(alert.nativeElement.querySelector('.alert')).toBeNull();
  });
});
