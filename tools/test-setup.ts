import 'zone.js';
import 'zone.js/testing';

import { registerDocumentKinds } from 'corvane/document/kinds/document-kind';
import { allKinds } from 'src/app.mobile/document-kinds';
import './on-day';

// The bank's, as in the journeys, unless another one is given: TZ=Asia/Vladivostok npm run unit
process.env['TZ'] ??= 'Europe/Moscow';

/** In milliseconds. A busy machine must fail no test: some run the local bank, or draw hundreds of lines. */
const patience = 120_000;
vi.setConfig({ testTimeout: patience, hookTimeout: patience });
const { waitFor } = vi;
vi.waitFor = (check, options = patience / 2) => waitFor(check, options);

registerDocumentKinds(allKinds);

// The files of a worker share one page: no test may depend on what an earlier one left behind.
beforeEach(() => {
  localStorage.clear();
  sessionStorage.clear();
});

// What a test has begun to load, and not waited for, would fail another file that is the last of its worker.
afterAll(() => vi.dynamicImportSettled());
