/*
 * Tests the file field through its rendered page: files are put into the real input, the bins are
 * clicked, and the list, the model's value and its validity are compared. A shared helper renders
 * the component and returns the actions and readers that the tests use. No translations are
 * loaded, so the texts on the page are the Russian keys themselves. Sizes are chosen to fall just
 * inside or outside the limits.
 */
import { TestBed } from '@angular/core/testing';
import { provideNoopAnimations } from '@angular/platform-browser/animations';
import { provideTranslateService } from '@ngx-translate/core';

import { FileUploadViewModel } from 'corvane/form-controls/view-models/file-upload.view-model';
import { FileUploaderControlViewModel } from 'corvane/form-controls/view-models/file-uploader-control.view-model';
import { FileUploaderIdentityControlViewModel } from 'corvane/form-controls/view-models/file-uploader-identity-control.view-model';
import { FormControlOptions } from 'corvane/form-controls/view-models/form-control.options';
import { FileUploadFormControlComponent } from './file-upload-form-control.component';

/**
 * One ASCII letter takes one byte, so `size` is the file's size in bytes.
 */
const createFile = (name: string, size = 10) => new File(['x'.repeat(size)], name);

describe('file-uploader-control', () => {
  function create(model: FileUploaderControlViewModel<never>) {
    TestBed.configureTestingModule({ providers: [provideTranslateService(), provideNoopAnimations()] });
    const fixture = TestBed.createComponent(FileUploadFormControlComponent);
    const setModel = (next: FileUploaderControlViewModel<never>) => {
      fixture.componentRef.setInput('model', next);
      fixture.detectChanges();
    };
    // The input exists only after a model has been rendered, so this must come before the queries
    // below.
    setModel(model);
    const element: HTMLElement = fixture.nativeElement;
    const input = element.querySelector<HTMLInputElement>('input[type=file]')!;
    // Keeps the real dialog closed and counts the requests to open it.
    const dialog = vi.spyOn(input, 'click').mockReturnValue();
    return {
      fixture,
      setModel,
      input,
      dialog,
      pick: (...files: File[]) => {
        // A script can't fill the input with plain arrays of files, so the property is redefined
        // on this element. It must stay configurable, or a second pick would throw.
        Object.defineProperty(input, 'files', { value: files, configurable: true });
        input.dispatchEvent(new Event('change'));
        fixture.detectChanges();
      },
      remove: (name: string) => {
        // Finds the bin by its label, so the name must be the one shown in the list, after any
        // change of its ending.
        element.querySelector<HTMLElement>(`[aria-label="Удалить ${name}"]`)!.click();
        fixture.detectChanges();
      },
      // Joins the name, the size and the error of each row, in the order in which the row shows
      // them.
      list: () =>
        [...element.querySelectorAll('.about')].map(({ children }) => [...children].map(({ textContent }) => textContent).join(' ')),
      text: () => element.textContent!.replace(/\s+/g, ' ').trim(),
    };
  }
  const createModel = (options: FormControlOptions = {}) => new FileUploaderControlViewModel<never>('Files', options);

  it('accepts the allowed files and says why the others are refused', () => {
    const model = createModel({ isMultiple: true, allowedExtensions: ['.PDF', 'jpg'], maxSingleFileSize: 2048, maxFilesSize: 2100 });
    const { pick, list, text, input, remove } = create(model);
    expect([text(), input.multiple, input.accept]).toEqual(['Прикрепить файл (pdf, jpg)', true, '.pdf,.jpg,.jpeg']);

    const [act, bill] = [createFile('act.pdf'), createFile('bill.JPG', 2048)];
    // The first file is refused for its type, the second because 3000 bytes exceed the 2048
    // allowed for one file. With act.pdf and bill.JPG accepted, 10 + 2048 = 2058 bytes are taken.
    pick(act, createFile('virus.exe'), createFile('scan.pdf', 3000));
    pick(bill);
    // The phone's dialog creates a new object for the same file.
    pick(new File([bill], bill.name, { lastModified: bill.lastModified }));
    // The control is invalid because of the refused file, although more files were added since.
    expect([model.CurrentValue, list().length, model.Control.valid]).toEqual([[act, bill], 4, false]);
    remove('virus.exe');
    // "pdf" has no dot and so no extension. The second scan.pdf takes the place of the refused one
    // with the same name. The last file is small enough by itself, but 2058 + 100 = 2158 exceeds
    // the total of 2100.
    pick(createFile('pdf'), createFile('scan.pdf', 3000), createFile('more.pdf', 100));
    expect(list()).toEqual([
      'act.pdf 0,1 КБ',
      'bill.JPG 2 КБ',
      'pdf 0,1 КБ Файл этого типа прикрепить нельзя',
      'scan.pdf 2,9 КБ Размер одного файла не должен превышать 2 КБ',
      'more.pdf 0,1 КБ Общий размер файлов не должен превышать 2,1 КБ',
    ]);
    // While refused files are listed, the form can't be saved: the user would think that all five were sent.
    expect([/Вложения\s*2\D/.test(text()), model.Control.valid]).toEqual([true, false]);
    remove('pdf');
    // Taking out an accepted file leaves the refused ones listed, so the control stays invalid
    // until they are removed as well.
    remove('act.pdf');
    expect([model.CurrentValue, list().length, model.Control.valid]).toEqual([[bill], 3, false]);
    remove('scan.pdf');
    remove('more.pdf');
    expect(model.Control.valid).toBe(true);
  });

  // Each row holds the allowed extensions and the names expected in the value. Only a list with
  // "jpg" but without "jpeg" changes the ending, and a list without either refuses the photo.
  it.each([
    [['pdf', 'JPG'], ['IMG_1.jpg']],
    [['jpg', 'jpeg'], ['IMG_1.JPEG']],
    [[], ['IMG_1.JPEG']],
    [['pdf'], []],
  ])('attaches a phone’s photo once, under an ending of %j', (allowedExtensions, names) => {
    const model = createModel({ isMultiple: true, allowedExtensions });
    const { pick } = create(model);
    const photo = createFile('IMG_1.JPEG');
    pick(photo);
    // The second pick must be recognised although the first may have been renamed. That works
    // because the ending is changed before the comparison, and the renamed file keeps its size and
    // time of change.
    pick(photo);
    expect(model.CurrentValue.map(({ name }: File) => name)).toEqual(names);
  });

  it('counts the files that the document has elsewhere', () => {
    // The given size replaces the sum of the accepted files: 2000 + 101 is one byte over the
    // limit.
    const model = createModel({ isMultiple: true, maxFilesSize: 2100, attachedSize: () => 2000 });
    const { pick, list } = create(model);
    pick(createFile('act.pdf', 101));
    expect([model.CurrentValue, list()]).toEqual([[], ['act.pdf 0,1 КБ Общий размер файлов не должен превышать 2,1 КБ']]);
  });

  it('holds only one file when the form needs one', () => {
    const model = createModel();
    const { pick, input, text } = create(model);
    expect([text(), input.multiple]).toEqual(['Прикрепить файл', false]);
    pick(createFile('old.pdf'));
    // No limit is set here, so the old file can only have left the value by being replaced.
    pick(createFile('new.pdf'));
    expect(model.CurrentValue.map(({ name }: File) => name)).toEqual(['new.pdf']);
  });

  it('opens the dialog only for the present model, and only while the component exists', () => {
    const [former, present] = [createModel(), createModel()];
    const { setModel, dialog, fixture } = create(former);
    // Setting the second model must end the subscription to the first, which the request below
    // proves.
    setModel(present);
    former.OpenFileDialogRequested.next();
    expect(dialog).not.toHaveBeenCalled();
    present.OpenFileDialogRequested.next();
    expect(dialog).toHaveBeenCalledTimes(1);
    fixture.destroy();
    present.OpenFileDialogRequested.next();
    expect(dialog).toHaveBeenCalledTimes(1);
  });

  it("marks a file of the server's as removed and drops one that was only picked", async () => {
    const model = new FileUploaderIdentityControlViewModel('Files', { required: true, isMultiple: true });
    // The Id is what makes this a file of the server's. The picked file gets none, so the two bins
    // act differently.
    const held = new FileUploadViewModel({ Id: 7, OriginName: 'contract', Extension: '.pdf', Size: 10, FileName: 'x' });
    model.setFiles([held]);
    const { fixture, pick, remove, list } = create(model as unknown as FileUploaderControlViewModel<never>);
    pick(createFile('act.pdf'));
    expect(model.CurrentValue.map(({ FullName }: FileUploadViewModel) => FullName)).toEqual(['contract.pdf', 'act.pdf']);
    remove('contract.pdf');
    remove('act.pdf');
    await fixture.whenStable();
    // The value still holds the marked file, yet the required field reports an error: a file
    // marked as removed doesn't count as chosen.
    expect([model.CurrentValue, held.IsRemove, list(), model.Control.errors]).toEqual([[held], true, [], { fileExist: 'Выберите файл' }]);
  });
});
