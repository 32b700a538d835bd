import type { WlanGuestModel } from '../../models/wlan-guest-model';
import { base64In } from '../../reference/base64-in';
import { isNewPicture, isPictureOff, type PortalPage, type PortalPicture } from './portal-page';
import type { Step } from './submit-chain';

/**
 * What has to be done about the pictures of a portal. Which it has is asked at each step: an earlier try may have changed it.
 * Of an edited portal it is known what was stored: what the user has left alone since then stays, seen or not.
 */
export function pictureSteps(page: PortalPage, portals: WlanGuestModel, name: string, known?: PortalPage): Step[] {
  const { bannerImageSrc: banner, logoImageSrc: logo } = page;
  const isLeftAlone = (picture: PortalPicture) => page[picture] === known?.[picture];
  const isOff = (picture: PortalPicture) =>
    isPictureOff(page[picture]) && !isLeftAlone(picture) && known?.[picture] !== '';
  const stored = () => portals.getWebpagePackage(name);
  const stepOf = (stepName: string, picture: PortalPicture, change: () => Promise<unknown> | undefined): Step => ({
    name: stepName,
    callback: async () => {
      // It may arrive though this fails: then it stands in place of what was stored.
      if (known && isNewPicture(page[picture])) known[picture] = undefined;
      await change();
      if (known) known[picture] = page[picture];
      await portals.reread(name);
    },
  });
  const steps: (Step | false)[] = [
    isNewPicture(logo) &&
      !isLeftAlone('logoImageSrc') &&
      stepOf('addLogo', 'logoImageSrc', () => stored()!.logo.upload({ logo: { name, data: base64In(logo) } })),
    isOff('logoImageSrc') &&
      Boolean(stored()?.logo.name) &&
      stepOf('deleteLogo', 'logoImageSrc', () => stored()?.logo.delete()),
    isNewPicture(banner) &&
      !isLeftAlone('bannerImageSrc') &&
      stepOf('addBanner', 'bannerImageSrc', () =>
        stored()!.topImage.upload({ topImage: { name, topImage: [{ name, data: base64In(banner) }] } }),
      ),
    isOff('bannerImageSrc') &&
      Boolean(stored()?.topImage[0]) &&
      stepOf('deleteBanner', 'bannerImageSrc', () => stored()?.topImage[0]?.delete()),
  ];
  return steps.filter((step) => step !== false);
}
