/*
 * Asks for agreement to two documents, with a checkbox for each, and leads to the sign-in page.
 * The ticks live in the model field of the list's entries, and the state of the button is derived
 * from them. Submitting leaves a lasting mark in local storage and a passing one in the common
 * service; the sign-in page looks at both.
 */
import { Component, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '../../../messages/translate-pipe';
import type { ScreenName } from '../../../navigation/screen';
import { State } from '../../../navigation/state';
import { TransitionService } from '../../../navigation/transition-service';
import { AppConstants } from '../../../reference/app-constants';
import type { TextKey } from '../../../reference/text-key';
import { CommonService } from '../../../rules/common-service';
import { CheckboxQxController } from '../../../ui/checkbox-qx/checkbox-qx';

const { IS_PRIVACY_POLICY_AND_TOC_APPROVED } = AppConstants.LOCAL_STORAGE_KEYS;

interface ConsentBox {
  id: string;
  text: TextKey;
  /** The words that open the document. */
  link: TextKey;
  stateName: ScreenName;
  /**
   * Whether the box is ticked. Both start unticked, so agreeing takes an act of the user.
   */
  model: boolean;
}

/** Asks for the consent without which nobody signs in. It is asked once on each phone. */
@Component({
  selector: 'app-privacy-policy-and-toc-agreement',
  imports: [CheckboxQxController, IonButton, IonContent, TranslatePipe],
  templateUrl: './privacy-policy-and-toc-agreement.html',
  styleUrl: './privacy-policy-and-toc-agreement.css',
})
export class PrivacyPolicyAndTocAgreementController extends State {
  protected readonly checkboxList: ConsentBox[] = [
    {
      id: 'toc-checkbox',
      text: 'I_AGREE_TO_VANTEL',
      link: 'TERM_OF_SERVICE',
      stateName: 'privacy-policy-and-toc-agreement-master.terms-and-conditions',
      model: false,
    },
    {
      id: 'privacy-policy-checkbox',
      text: 'I_VE_READ_AND_HEREBY_CONSENT_TO_VANTEL',
      link: 'PRIVACY_POLICY',
      stateName: 'privacy-policy-and-toc-agreement-master.privacy-policy',
      model: false,
    },
  ];
  protected readonly transition = inject(TransitionService);
  private readonly common = inject(CommonService);

  constructor() {
    super();
    this.setHeaderTitle('TERMS_OF_SERVICE');
  }

  protected isContinueBtnEnabled(): boolean {
    // One tick of two gives false. An empty list would give true and enable the button at once.
    return this.checkboxList.every(({ model }) => model);
  }

  protected submit(): void {
    // The sign-in page tests whether the entry exists, not what it says.
    localStorage.setItem(IS_PRIVACY_POLICY_AND_TOC_APPROVED, 'true');
    // Has to be set before the transition: the sign-in page reads it on entering, goes on with the
    // sign-in by itself and clears it.
    this.common.isFromTocAgreement = true;
    this.transition.stateGo('login');
  }
}
