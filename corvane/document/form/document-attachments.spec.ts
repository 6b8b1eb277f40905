import { firstValueFrom, of } from 'rxjs';

import { DocumentService } from 'corvane/document/document.service';
import { AttachmentModel } from 'corvane/document/models/attachment.model';
import { DocumentAttachments } from './document-attachments';
import type { DocumentCreateFormViewModel } from './document-create-form.view-model';

it('deletes a file that its user takes out after a signature was given up, but none that still stands in the form', async () => {
  const stored = [{ id: 1, fileName: 'act.txt' }];
  const bank = {
    // As Safari sends it: the files of a Mac may have a "й" of two characters.
    addAttachFile: (file: File) => of({ Data: { id: stored.push({ id: stored.length + 1, fileName: file.name.normalize() }) } }),
    getAttachFiles: () => of([...stored]),
    deleteAttachFile: (_: unknown, file: number) => {
      stored.splice(
        stored.findIndex(({ id }) => id === file),
        1,
      );
      return of({ IsSuccess: true });
    },
  } as unknown as DocumentService;
  const attachments = new DocumentAttachments(bank);
  const form = { Attachments: AttachmentModel.prepareData(stored, 7) } as DocumentCreateFormViewModel;
  const save = async (...names: (string | File)[]) => {
    form.Files = names.map((name) => (typeof name === 'string' ? new File([name], name) : name));
    expect(await firstValueFrom(attachments.upload(form, { id: 7 }))).toBe(true);
    return form.Files;
  };

  const [, bill] = await save('act.txt', 'bill.txt', 'займ.txt'.normalize('NFD'));
  await save(bill);
  // The first one is in the form's own list, where it has a bin of its own.
  expect(stored.map(({ id }) => id)).toEqual([1, 3]);
});
