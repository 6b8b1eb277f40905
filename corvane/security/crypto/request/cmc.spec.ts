/*
 * Checks the exact DER bytes, as hex, of the structures that wrap a certificate request, since one
 * wrong length or tag would change the whole message.
 */
import { Integer, Sequence } from 'asn1js';

import { fromBase64, toBase64 } from 'corvane/core/utils/base64.utils';
import { toHex } from 'corvane/core/utils/hash';
import { createControlSequence, createPkiData, getCmcPkiData, wrapContentInfo } from './cmc';

const hex = (block: Sequence) => toHex(new Uint8Array(block.toBER()));

it('does not change the bytes of a request', () => {
  expect(toHex(fromBase64(getCmcPkiData(toBase64(Uint8Array.of(0xff, 0x00, 0x30)))))).toBe(
    '30103000' + '3008a006020101' + 'ff0030' + '30003000',
  );

  // At this size lengths take the long form: 300 bytes and the 3 of the integer before them make
  // 303, or 012f in hex after the marker 82.
  const long = toHex(fromBase64(getCmcPkiData(toBase64(new Uint8Array(300).fill(7)))));
  expect(long).toContain(`a082012f020101${'07'.repeat(300)}`);
  expect(hex(createPkiData('0500'))).toBe('300f3000' + '3007a0050201020500' + '30003000');
});

it('puts the content into an octet string of the constructed form', () => {
  const content = new Sequence({ value: [new Integer({ value: 1 })] });
  expect(hex(wrapContentInfo(content, '1.2.840.113549.1.7.1'))).toBe('3014' + '06092a864886f70d010701' + 'a007' + '2405' + '3003020101');
});

it('lists the controls in their order', () => {
  const control = (bodyPartID: number) => ({ bodyPartID, attrType: '1.3.6', attrValues: 300 });
  // The attribute type 1.3.6, then a set with the integer 300, which is 012c in hex.
  const type = '06022b06' + '31040202012c';
  expect(hex(createControlSequence([control(1), control(2)]))).toBe(`301e300d020101${type}300d020102${type}`);
  expect(hex(createControlSequence([]))).toBe('3000');
});
