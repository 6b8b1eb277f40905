/*
 * Checks which chosen files reach the control's value and what the alert says about the others.
 * Each test starts with `act` attached, and `pick` plays the part of the browser's file dialog.
 */
import { FormControl } from '@angular/forms';
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';

import { CustomUploaderComponent } from './custom-uploader.component';

describe('CustomUploaderComponent', () => {
  // One ASCII character takes one byte, so `size` is the file's size in bytes.
  const file = (name: string, size = 10) => new File(['x'.repeat(size)], name);
  const act = file('act.pdf');

  function create() {
    TestBed.configureTestingModule({ providers: [provideTranslateService()] });
    const fixture = TestBed.createComponent(CustomUploaderComponent);
    const control = new FormControl<File[]>([act]);
    const inputs = { control, maxFileSize: 50, totalFilesSize: 70, extensions: ['.pdf', 'JPG'] };
    for (const [name, value] of Object.entries(inputs)) fixture.componentRef.setInput(name, value);
    fixture.detectChanges();
    const pick = (...files: File[]) => {
      const input: HTMLInputElement = fixture.nativeElement.querySelector('input');
      // A script can't fill a file input with a plain array, so the property is redefined. It's
      // configurable because a test may pick twice.
      Object.defineProperty(input, 'files', { value: files, configurable: true });
      input.dispatchEvent(new Event('change'));
      fixture.detectChanges();
    };
    return { fixture, control, pick };
  }

  // The alert is looked up in the whole document, so one left behind could answer for the next
  // test.
  afterEach(() => document.querySelectorAll('app-custom-alert').forEach((alert) => alert.remove()));

  it('adds chosen files at the end and removes them again', () => {
    const { fixture, control, pick } = create();
    const [scan, bill] = [file('scan.JPG', 40), file('bill.pdf', 5)];

    pick(scan, bill);
    expect(control.value).toEqual([act, scan, bill]);
    fixture.componentInstance.deleteFile(1);
    expect(control.value).toEqual([act, bill]);
    // The list allows "JPG" but not "jpeg", so the file is attached under the allowed ending.
    pick(file('photo.jpeg'));
    expect(control.value?.at(-1)?.name).toBe('photo.jpg');
  });

  it.each([
    ['a foreign type', file('virus.exe'), 'virus.exe'],
    ['a large file', file('scan.pdf', 51), 'одного файла'],
    ['too much in all', file('b.pdf', 50), 'Общий размер'],
  ])('refuses %s, says why and takes the others', (_, wrong, reason) => {
    const { control, pick } = create();
    const bill = file('bill.pdf', 15);

    // `act` and `bill` make 25 bytes, so 50 more would exceed the total of 70, though a single
    // file may have 50. `act` is attached already and is skipped without a message.
    pick(bill, wrong, act);

    expect(control.value).toEqual([act, bill]);
    expect(document.querySelector('app-custom-alert')?.textContent).toContain(reason);
  });
});
