import { Constructed, Integer, ObjectIdentifier, OctetString, Primitive, Sequence, Set as AsnSet } from 'asn1js';

import { fromBase64, toBase64 } from 'corvane/core/utils/base64.utils';
import { fromHex } from 'corvane/core/utils/hash';

/** The structures of RFC 5272 that wrap a PKCS#10 request for the bank. */

export interface CmcControl {
  bodyPartID: number;
  attrType: string;
  attrValues: number;
}

/** PKIData with one PKCS#10 request, both in Base64. */
export function getCmcPkiData(pkcs10req: string): string {
  return toBase64(new Uint8Array(wrapRequests(tagRequest(1, fromBase64(pkcs10req))).toBER()));
}

export function createPkiData(pkcs10Hex: string): Sequence {
  return wrapRequests(createReqSequence(2, pkcs10Hex));
}

export function createReqSequence(bodyPartId: number, pkcs10Hex: string): Sequence {
  return tagRequest(bodyPartId, fromHex(pkcs10Hex));
}

export function createControlSequence(controls: CmcControl[]): Sequence {
  return new Sequence({
    value: controls.map(
      ({ bodyPartID, attrType, attrValues }) =>
        new Sequence({
          value: [
            new Integer({ value: bodyPartID }),
            new ObjectIdentifier({ value: attrType }),
            new AsnSet({ value: [new Integer({ value: attrValues })] }),
          ],
        }),
    ),
  });
}

export function wrapContentInfo(content: Sequence, contentType: string): Sequence {
  // The bank's servers only accept the content in a constructed OCTET STRING.
  const wrapped = new OctetString({ isConstructed: true, value: [content as never] });
  return new Sequence({
    value: [new ObjectIdentifier({ value: contentType }), new Constructed({ idBlock: { tagClass: 3, tagNumber: 0 }, value: [wrapped] })],
  });
}

function wrapRequests(requests: Sequence): Sequence {
  return new Sequence({ value: [new Sequence(), requests, new Sequence(), new Sequence()] });
}

/** The request's bytes must not change, as they are signed. */
function tagRequest(bodyPartId: number, request: Uint8Array): Sequence {
  const id = new Uint8Array(new Integer({ value: bodyPartId }).toBER());
  const tagged = new Primitive({ idBlock: { tagClass: 3, tagNumber: 0 }, valueHex: Uint8Array.from([...id, ...request]) });
  tagged.idBlock.isConstructed = true;
  return new Sequence({ value: [tagged] });
}
