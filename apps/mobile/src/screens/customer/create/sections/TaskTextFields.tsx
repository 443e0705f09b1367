import type { Ref } from "react";
import { View } from "react-native";
import { create } from "#/i18n/ru/mode/customer/create";
import { AfterFirstFrame } from "#/ui/kit/AfterFirstFrame";
import { BriefPhotoUploader } from "../BriefPhotoUploader";
import { DraftInput } from "./DraftInput";

export const TaskTextFields = ({ photosRef }: { photosRef: Ref<View> }) => (
  <>
    <DraftInput
      field="title"
      label={create.title_label}
      placeholder={create.title_placeholder}
      wraps
      maxLength={60}
      testID="cust-create-title"
    />
    <DraftInput
      field="description"
      label={create.description_label}
      placeholder={create.description_placeholder}
      multiline
      numberOfLines={3}
      maxLength={500}
      testID="cust-create-description"
    />
    <AfterFirstFrame>
      <View ref={photosRef}>
        <BriefPhotoUploader />
      </View>
    </AfterFirstFrame>
  </>
);
