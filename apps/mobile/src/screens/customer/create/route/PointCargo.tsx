/*
 * Puts together the cargo section of a point's card. The point's operation decides whether the
 * title and description are asked for; `CargoPointFields` then makes its own choice from the same
 * operation. The photos come last and don't depend on the operation.
 */
import { isLoading } from "@quorvel/contract/route-operation";
import type { Ref } from "react";
import { View } from "react-native";
import { cargo_form } from "#/i18n/ru/cargo_form";
import { create } from "#/i18n/ru/mode/customer/create";
import { BriefPhotoUploader } from "../BriefPhotoUploader";
import { CargoPointFields } from "./CargoPointFields";
import { PointInput } from "./PointInput";
import { usePointOperation } from "./usePointOperation";

const { labels, help, placeholders } = cargo_form;

/**
 * `photosRef` goes on a View around the uploader alone, so the photos can be reached apart from
 * the rest of the cargo section.
 */
type Props = { pointKey: string; index: number; photosRef: Ref<View> };

export function PointCargo({ pointKey, index, photosRef }: Props) {
  // False for a point that only unloads: its cargo was described where it was loaded.
  const loads = isLoading(usePointOperation(pointKey));
  return (
    <>
      {loads && (
        <>
          <PointInput
            pointKey={pointKey}
            field="title"
            label={labels.title}
            help={help.title}
            placeholder={placeholders.title}
            maxLength={60}
            testID={`cust-create-route-title-${index}`}
          />
          <PointInput
            pointKey={pointKey}
            field="cargoDescription"
            label={create.route_cargo_label}
            help={help.description}
            placeholder={create.route_cargo_placeholder}
            multiline
            numberOfLines={3}
            maxLength={500}
            testID={`cust-create-route-cargo-${index}`}
          />
        </>
      )}
      <CargoPointFields pointKey={pointKey} />
      <View ref={photosRef}>
        <BriefPhotoUploader pointKey={pointKey} />
      </View>
    </>
  );
}
