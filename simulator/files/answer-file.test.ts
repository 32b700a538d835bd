/*
 * Uploads and deletes pictures through requests to a demo tenant and checks the result from two
 * sides: the answer of the picture query, and the tenant's own document or picture store. The
 * tests share one tenant, so what one leaves behind is there for the next; the logo and the top
 * image are deleted by the tests that upload them.
 */
import { describe, expect, it } from 'vitest';

import { callDemo } from '../testing/demo-caller';
import { signalLogo } from './demo-pictures';

const PORTAL =
  'file-manager/T/services/auxiliary-access-services/guest-access-portal-service/Visitors_n07/webpage-package';
const png = signalLogo().toString('base64');

describe('answerFile', () => {
  const { send, tenant } = callDemo();
  // A selection that begins with "logo" gets logos; "top-images" lands in the other branch of the
  // query.
  const stored = (kind: string) => {
    const reply = send('GET', `api/operational/file-manager/T/services/auxiliary-access-services/?select=${kind}`);
    const { 'guest-access-portal-service': portals } = (reply as Record<string, Record<string, { name: string }[]>>)[
      'vantel-tnb:auxiliary-access-services'
    ]!;
    return portals!.find(({ name }) => name === 'Visitors_n07');
  };
  // The 64 hex digits are the SHA-256 digest that serves as picture id.
  const uri = expect.stringMatching(/^http:\/\/127\.0\.0\.1:4300\/na\/pictures\/heron\/[0-9a-f]{64}$/);
  const configured = () =>
    tenant.document.services['auxiliary-access-services']['guest-access-portal-service']!.find(
      ({ name }) => name === 'Visitors_n07',
    )!['webpage-package']!;

  it('keeps the logo of a portal until it is deleted', () => {
    send('POST', `${PORTAL}/logo/upload`, { logo: { name: 'Visitors_n07', data: png } });
    expect(stored('logo')).toMatchObject({ 'webpage-package': { logo: { name: 'Visitors_n07', uri } } });
    // The document keeps the name alone; the address is worked out at each query.
    expect(configured().logo).toEqual({ name: 'Visitors_n07' });
    send('POST', `${PORTAL}/logo/delete`, {});
    // toEqual passes over keys whose value is undefined, so a logo that is undefined counts as
    // absent.
    expect(stored('logo')).toEqual({ name: 'Visitors_n07', 'webpage-package': {} });
    expect(configured()).not.toHaveProperty('logo');
  });

  it('keeps the top image of a portal until it is deleted', () => {
    const image = { name: 'Visitors_n07', data: png };
    send('POST', `${PORTAL}/top-image/upload`, { 'top-image': { name: 'Visitors_n07', 'top-image': [image] } });
    expect(stored('top-images')).toMatchObject({
      'webpage-package': { 'top-image': [{ image: { name: 'Visitors_n07', uri } }] },
    });
    send('POST', `${PORTAL}/top-image/Visitors_n07/delete`, {});
    expect(stored('top-images')).toEqual({ name: 'Visitors_n07', 'webpage-package': {} });
  });

  it('takes floor plans for the plans that exist', () => {
    const upload = (plan: string) =>
      send('POST', `file-manager/T/venues/venue/Main_Hall_v01/floorplans/floorplan/${plan}/image/upload`, {
        name: plan,
        image: { data: png },
      });
    upload('Ground_Floor_f01');
    expect(tenant.live.pictures.find(['floorplan', 'Main_Hall_v01', 'Ground_Floor_f01'])?.bytes).toEqual(signalLogo());
    expect(() => upload('Roof')).toThrow(expect.objectContaining({ status: 404 }));
  });

  it('stores nothing that is no picture, since everybody can open what is stored', () => {
    const page = Buffer.from('<script>alert(1)</script>').toString('base64');
    expect(() => send('POST', `${PORTAL}/logo/upload`, { logo: { name: 'x', data: page } })).toThrow('no PNG or JPEG');
    // The logo is set only after the picture was accepted, so a refused upload leaves the document
    // as it was.
    expect(configured()).not.toHaveProperty('logo');
  });
});
