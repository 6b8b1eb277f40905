/*
 * Renders the screen with an enabled and a disabled button, clicks both and compares what
 * `onClick` emitted.
 */
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';

import { DocumentSuccessSendButtonViewModel } from './document-success-send-button.view-model';
import { DocumentSuccessSendIconEnum } from './document-success-send-icon.enum';
import { DocumentSuccessSendComponent } from './document-success-send.component';

it('the success screen reports which of its buttons was tapped, but not a disabled one', () => {
  const options = { action: 'download', title: 'Скачать заявку', iconName: DocumentSuccessSendIconEnum.Print };
  // Both have the same title and icon. They differ in `action` and `disabled`, by which the last
  // expectation tells them apart.
  const [print, disabled] = [options, { ...options, action: 'copy', disabled: true }].map(
    (button) => new DocumentSuccessSendButtonViewModel(button),
  );
  TestBed.configureTestingModule({ providers: [provideTranslateService()] });
  const fixture = TestBed.createComponent(DocumentSuccessSendComponent);
  fixture.componentRef.setInput('model', { buttons: [print, disabled] });
  const pressed: unknown[] = [];
  // Subscribed before the clicks, as an `EventEmitter` doesn't repeat earlier events.
  fixture.componentInstance.onClick.subscribe((button) => pressed.push(button));
  fixture.detectChanges();

  const buttons = [...(fixture.nativeElement as HTMLElement).querySelectorAll('button')];
  for (const button of buttons) button.click();
  // Proves that both buttons were drawn. Otherwise the single entry in `pressed` could also mean
  // that the disabled one wasn't rendered at all.
  expect(buttons.map(({ textContent }) => textContent?.trim())).toEqual(['Скачать заявку', 'Скачать заявку']);
  expect(pressed).toEqual([print]);
});
