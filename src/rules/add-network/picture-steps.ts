import type { WlanGuestModel } from '../../models/wlan-guest-model';
import { base64In } from '../../reference/base64-in';
import { isNewPicture, isPictureOff, type PortalPage, type PortalPicture } from './portal-page';
import type { Step } from './submit-chain';

/**
 * What has to be done about the pictures of a portal. Which it has is asked at each step: an earlier try may have changed it.
 * One that the user hasn't seen in an edited portal isn't deleted.
 */
export function pictureSteps(page: PortalPage, portals: WlanGuestModel, name: string, seen?: PortalPage): Step[] {
  const { bannerImageSrc: banner, logoImageSrc: logo } = page;
  const isOff = (picture: PortalPicture) => isPictureOff(page[picture]) && (!seen || seen[picture] !== undefined);
  const stored = () => portals.getWebpagePackage(name);
  const steps: (Step | false)[] = [
    isNewPicture(logo) && {
      name: 'addLogo',
      callback: () => stored()!.logo.upload({ logo: { name, data: base64In(logo) } }),
    },
    isOff('logoImageSrc') &&
      Boolean(stored()?.logo.name) && { name: 'deleteLogo', callback: async () => stored()?.logo.delete() },
    isNewPicture(banner) && {
      name: 'addBanner',
      callback: () => stored()!.topImage.upload({ topImage: { name, topImage: [{ name, data: base64In(banner) }] } }),
    },
    isOff('bannerImageSrc') &&
      Boolean(stored()?.topImage[0]) && {
        name: 'deleteBanner',
        callback: async () => stored()?.topImage[0]?.delete(),
      },
  ];
  return steps.filter((step) => step !== false);
}
