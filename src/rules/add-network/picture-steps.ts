import type { WlanGuestModel } from '../../models/wlan-guest-model';
import { isNewPicture, isPictureOff, type PortalPage } from './portal-page';
import type { Step } from './submit-chain';

/** What has to be done about the pictures of a portal. Which it has is asked at each step: an earlier try may have changed it. */
export function pictureSteps(
  { bannerImageSrc: banner, logoImageSrc: logo }: PortalPage,
  portals: WlanGuestModel,
  name: string,
): Step[] {
  const stored = () => portals.getWebpagePackage(name);
  const steps: (Step | false)[] = [
    isNewPicture(logo) && {
      name: 'addLogo',
      callback: () => stored()!.logo.upload({ logo: { name, data: dataIn(logo) } }),
    },
    isPictureOff(logo) &&
      Boolean(stored()?.logo.name) && { name: 'deleteLogo', callback: async () => stored()?.logo.delete() },
    isNewPicture(banner) && {
      name: 'addBanner',
      callback: () => stored()!.topImage.upload({ topImage: { name, topImage: [{ name, data: dataIn(banner) }] } }),
    },
    isPictureOff(banner) &&
      Boolean(stored()?.topImage[0]) && {
        name: 'deleteBanner',
        callback: async () => stored()?.topImage[0]?.delete(),
      },
  ];
  return steps.filter((step) => step !== false);
}

function dataIn(dataUrl: string): string {
  return dataUrl.slice(dataUrl.indexOf(',') + 1).replace(/[\r\n]/g, '');
}
