/*
 * Tests the alert alone and then the hint that opens it or a modal. The alert is created directly
 * and its outputs are recorded in order; the hint is driven by clicks, and its window is looked up
 * in the whole document.
 */
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { provideTranslateService } from '@ngx-translate/core';

import { CustomAlertComponent } from './custom-alert.component';
import { CustomHintComponent } from './custom-hint.component';

describe('the custom alert', () => {
  // Inputs are set before the first change detection, so the first rendering already has them.
  const open = (inputs: Partial<CustomAlertComponent>) => {
    const alert = TestBed.createComponent(CustomAlertComponent);
    for (const [name, value] of Object.entries(inputs)) alert.componentRef.setInput(name, value);
    alert.detectChanges();
    const heard: string[] = [];
    alert.componentInstance.close.subscribe(() => heard.push('close'));
    alert.componentInstance.confirm.subscribe(() => heard.push('confirm'));
    return { alert, heard, element: alert.nativeElement as HTMLElement };
  };

  it('stands at the end of the body while it exists, and only its backdrop closes it', () => {
    const { alert, heard, element } = open({ title: 'Удалить устройство?', text: 'iPhone <script>steal()</script>' });
    expect(document.body.lastElementChild).toBe(element);
    const outside = vi.fn();
    document.body.addEventListener('click', outside, { once: true });

    element.querySelector<HTMLElement>('.alert__text')?.click();
    expect(heard).toEqual([]);
    expect(outside).toHaveBeenCalledTimes(1);
    element.querySelector<HTMLElement>('.alert__background')?.click();
    expect(heard).toEqual(['close']);
    expect(outside).toHaveBeenCalledTimes(1);
    // The script must be dropped, not escaped, as escaped text would still contain the word.
    expect(element.innerHTML).not.toContain('steal');

    // The element is taken out by hand first, so destroying the alert must also work when it has
    // already left the page.
    element.remove();
    alert.destroy();
    expect(document.querySelector('app-custom-alert')).toBeNull();
  });

  // A button appears only if its text is given. The expected order is that of the buttons on the
  // page: confirm, then cancel, which reports close.
  it.each([
    [{}, []],
    [{ cancelButtonText: 'Отмена' }, ['close']],
    [{ confirmButtonText: 'Удалить', cancelButtonText: 'Отмена' }, ['confirm', 'close']],
  ])('with %o has buttons that report %o', (inputs, reports) => {
    const { element, heard } = open(inputs);
    element.querySelectorAll<HTMLElement>('app-custom-button').forEach((button) => button.click());
    expect(heard).toEqual(reports);
  });
});

describe('a hint', () => {
  // The long text has about 290 characters, ten repeats of a 28-character sentence after the bold
  // word, and opens in a modal instead of an alert.
  it.each([
    ['short', 'Код из <b>СМС</b>', 'app-custom-alert'],
    ['long', `<b>СМС</b> ${'Комиссия зависит от тарифа. '.repeat(10)}`, 'app-custom-modal'],
  ])('that is %s opens with its markup and closes again', (_, text, form) => {
    TestBed.configureTestingModule({ providers: [provideTranslateService(), provideRouter([])] });
    const hint = TestBed.createComponent(CustomHintComponent);
    hint.componentRef.setInput('hint', text);
    hint.detectChanges();
    hint.nativeElement.querySelector('.hint').click();
    hint.detectChanges();
    // Finding a b element shows that the markup was rendered and not printed as text.
    expect(document.querySelector(`${form} b`)?.textContent).toBe('СМС');

    // Clicks the first child element of the window, which has to close either form.
    document.querySelector<HTMLElement>(`${form} > *`)?.click();
    hint.detectChanges();
    expect(document.querySelector(form)).toBeNull();
  });
});
